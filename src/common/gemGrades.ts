/** How the levels of gems are called, from the first. */
export const gemGrades = ['初级', '中级', '高级', '特级', '工匠级', '大师级']
