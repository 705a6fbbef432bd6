import { from, type WayName } from '../ways'

type Line = [
  name: string,
  look: [body: string, weapon: string, shield: string],
  quality: number,
  sources: WayName[],
  desc: string,
]

/** Saved data refers to them by number, so add new ones at the end. */
const fashions: Line[] = [
  [
    '森林之歌',
    ['skin4', 'weapon11', 'dun5'],
    3,
    ['sevenDays'],
    '森林里的小动物们一起缝制的衣裳，带着青草的香气。',
  ],
  ['暗影游侠', ['skin7', 'weapon17', 'dun9'], 4, ['arena'], '走在月光照不到的地方，谁也听不见脚步声。'],
  [
    '樱花庆典',
    ['skin10', 'weapon18', 'dun10'],
    5,
    ['newGift', 'events'],
    '每年樱花盛开的时候，城里的人都会穿上它跳舞。',
  ],
  [
    '王城卫士',
    ['skin11', 'weapon14', 'dun11'],
    5,
    ['crossArena'],
    '守护王城三百年的卫士，将荣耀交到了你的手中。',
  ],
  ['晨曦圣者', ['skin9', 'weapon15', 'dun12'], 6, ['vip'], '第一缕晨光织成的圣衣，黑暗无法靠近。'],
  ['星夜巡礼', ['skin12', 'weapon20', 'dun12'], 7, ['events'], '沿着星环走过一整夜的人，衣角会留下星光。'],
]

/** Ids of titles, fashions and frames must differ, as one list in the saved data holds all that a player has seen. */
const first = 101

export default Object.fromEntries(
  fashions.map(([avatar_name, [body_id, weapon_id, dun_id], quality, sources, fashion_desc], index) => [
    first + index,
    {
      avatar_name,
      fashion_desc,
      avatar_icon: `fashion${index + 1}`,
      pic_name: `fashion${index + 1}`,
      quality,
      attr: [
        [1, 400 * quality],
        [2, 60 * quality],
        [3, 30 * quality],
        [22, 50 * quality],
      ],
      getway: from(...sources),
      red_check: [],
      body_id,
      weapon_id,
      dun_id,
    },
  ]),
)
