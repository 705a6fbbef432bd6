/** The announcements on the login screen, latest first. */
export const announcements = [
  {
    title: '欢迎来到星环',
    content:
      '魔法阵已经点亮，冒险者。\n点击魔法阵获得装备，变得更强，去挑战更远的关卡吧！\n礼包码 XINGHUAN 可在设置中兑换。',
  },
]
