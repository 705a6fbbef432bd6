/** Types of artifacts: the house has slots for the first four. */
export const housedTypes = [1, 2, 3, 4]

/** The sign that stands for a housed type everywhere. */
export const kindPicture = (type: number) => `ui://Treasure/kind${type}`
