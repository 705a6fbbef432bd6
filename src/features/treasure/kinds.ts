/** Types of artifacts: the house has slots for the first four. */
export const housedTypes = [1, 2, 3, 4]

/** What a find of a type is called. */
export const typeNames = ['', '晶 石', '植 物', '珍 宝', '遗 物', '杂 物', '收藏品']

/** The sign that stands for a housed type everywhere. */
export const kindPicture = (type: number) => `ui://Treasure/kind${type}`
