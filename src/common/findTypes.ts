/** Names of treasures by type. */
export const findTypes = ['', '晶 石', '植 物', '珍 宝', '遗 物', '杂 物', '收藏品']
