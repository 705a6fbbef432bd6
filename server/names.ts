import { numberOf } from '../src/tables'

/** Names of inhabitants, put together from a home and a calling, and names of their legions. */
export const homes = (
  '晚风 星河 青石 白露 月下 山间 云端 南巷 北岸 长街 林深 海上 雪夜 清晨 半夏 ' +
  '初秋 小满 橘色 薄荷 琥珀 远山 旧城 风铃 蓝湾 石桥'
).split(' ')
export const callings = (
  '旅人 剑客 猎手 学徒 铁匠 小鹿 灯火 行者 守卫 酒客 画师 信使 ' +
  '弓手 骑士 飞鸟 诗人 药师 水手 狐狸 船长 歌者 裁缝 牧羊人 老猫'
).split(' ')
export const legionNames = (
  '晨曦之盟 苍狼营 银月骑士团 风语者 赤焰军 白塔守望 远航商会 铁锤兄弟会 ' +
  '北境哨兵 星落旅团 青藤会 雷鸣要塞 夜莺之歌 山海旧友 黄昏酒馆 龙脊远征队 ' +
  '琥珀议会 流沙佣兵 雪线巡林 长歌行 灯塔水手 石心堡 蔷薇十字 云上人家'
).split(' ')

/** The notices of the eight legions that a server's inhabitants have founded. */
export const legionNotices = [
  '欢迎新人！有问题就问，大家都会帮忙。',
  '每天召唤一点点，宝箱一起开。',
  '二十级以后的路，一个人走太远了。',
  '精锐集结，目标是魔龙！不活跃的请让位。',
  '晚上八点一起召唤，别忘了援助伙伴。',
  '先看申请再批准，请耐心等一会儿。',
  '安静的地方，慢慢变强也没关系。',
  '看到求助就点一下，五分钟也是心意。',
]

/** The first name of a new hero, made from his uid. Nobody else can choose such a name. */
export const firstName = (uid: number) => `旅人${numberOf(uid)}`
export const isFirstName = (name: string) => /^旅人\p{Nd}+$/u.test(name)
