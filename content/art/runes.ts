/** The stones of the runes by their item: the sign cut into each, its colour, and the ground it lies on. */
export const runeStones: Record<number, readonly [sign: string, color: string, ground: string]> = {
  6001: ['flame', '#ff8a5a', '#8a3a3a'],
  6002: ['snowflake-2', '#8fd8ff', '#3a5a9a'],
  6003: ['lightning-trio', '#ffe05a', '#5a5a9a'],
  6004: ['whirlwind', '#a4f0d4', '#3a7a6a'],
  6005: ['mountains', '#f0c890', '#7a5a3a'],
  6006: ['droplets', '#7ae0ff', '#3a6a9a'],
  6007: ['evil-moon', '#c9a8ff', '#4a3a7a'],
  6008: ['fangs', '#b8f07a', '#4a6a3a'],
  6009: ['lion', '#ffc06a', '#8a4a30'],
  6010: ['sunrise', '#fff0a0', '#9a6a2a'],
};
