/** The file of an effect that strikes a whole group, from that of the same effect for one. */
export const fieldFile = (file: string) => file.replace(/(?=\.\w+$)/, '_field');
