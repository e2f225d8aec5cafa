interface Person {
  readonly job: number;
  readonly sex: number;
}

/** The small picture of a hero's head, for lists. */
export const headOf = ({ job, sex }: Person): string => `ui://Common/touxiangxiao_${job}_${sex}`;

/** A hero down to the waist, for talks. */
export const bustOf = ({ job, sex }: Person): string => `sprites/Bust/bust_${job}_${sex}.png`;

/** An NPC down to the waist. */
export const bustOfNpc = (id: number): string => `sprites/Bust/bust_${id}.png`;
