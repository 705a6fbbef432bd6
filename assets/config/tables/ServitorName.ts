/** A servitor's name combines a word from each list: 蘑菇团团, 露珠咚咚 … */
const first =
  '蘑菇 露珠 橡果 云朵 月牙 星屑 蜜糖 薄荷 松果 铃兰 雪球 琥珀 贝壳 柚子 灯芯 苔藓 风铃 蒲公英 火苗 浆果 麦穗 晨雾 彩虹 桂花 青柠 可可 栗子 雨滴 樱桃 海盐 芝麻 奶油 桃子 枫叶 水晶 石榴 糯米 南瓜 豌豆 布丁'
const second =
  '团团 圆圆 咕咕 咚咚 喵喵 噗噗 泡泡 跳跳 乐乐 朵朵 豆豆 眯眯 呼呼 嘟嘟 暖暖 闪闪 糯糯 晃晃 叮叮 当当 蹦蹦 滚滚 悠悠 飘飘 亮亮 软软 嗡嗡 啾啾 哒哒 汪汪 慢慢 胖胖 卷卷 尖尖 香香 甜甜 飞飞 睡睡 萌萌 牛牛'

const names = second.split(' ')
export default Object.fromEntries(
  first.split(' ').map((xing, index) => [index + 1, { xing, ming: names[index] }]),
)
