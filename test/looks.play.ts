/*
 * Builds figures, icons and counters directly in a test page, without logging in, and checks what
 * they show after quick or repeated changes. Each test opens a tab, runs one function inside it
 * and compares the plain data that it returns, since display objects can't leave the browser.
 * Figures load asynchronously, so the functions wait with `arrived` before they look at them.
 */
import { expect, test } from 'vitest'
import { open } from './browser'
import type { LooksPage } from './pages/looks'

/** Set by the test page. */
declare const page: LooksPage

/**
 * Resolves only when the page's script has set `window.page`, which the evaluated functions rely
 * on. The tests call the tab `tab`, as `page` means that global.
 */
async function openPage() {
  const tab = await open('test/pages/looks.html')
  await tab.waitForFunction(() => 'page' in window)
  return tab
}

const skin = { weapon: 108, armor: 205, shield: 906, fashion: 0, wing_level: 1, wing_skin: 4, fairy: 3 }

test('quick changes of a look leave one figure, and only changed layers load again', async () => {
  const tab = await openPage()
  const result = await tab.evaluate(async skin => {
    const { PvpUnitSkinAdapter, GData, add, figuresOf, arrived } = page
    const tables = GData.aaa
    const avatar = (id: number) => tables.sEquipDataPool.getLine(id)!.avatar
    // The order counts, since the figures are compared as a list: wings, weapon, armor, fairy,
    // shield. Index 3, the fairy, is used again below.
    const expected = [
      tables.sWingsSkinDataPool.getLine(skin.wing_skin)!.skin,
      avatar(skin.weapon),
      avatar(skin.armor),
      tables.sFairyDataPool.getLine(skin.fairy)!.skin,
      avatar(skin.shield),
    ]
    const fashions = tables.sAvatarDataPool
      .getLines()
      .flatMap(({ weapon_id, body_id, dun_id }) => [weapon_id, body_id, dun_id])

    const look = add(new PvpUnitSkinAdapter())
    const bare = { ...skin, weapon: 0, armor: 0, shield: 0, wing_level: 0, fairy: 0 }
    // Nothing is awaited between the changes, so each one overtakes the loading of the one before.
    // The last record is the plain `skin` again, and only its five figures may remain.
    for (const record of [skin, { ...skin, fashion: 105 }, bare, { ...skin, fashion: 103 }, skin])
      look.setPlayerSkin(record)
    // This look is removed before its figures have loaded.
    const early = add(new PvpUnitSkinAdapter())
    early.setPlayerSkin({ ...skin, fashion: 104 })
    early.rootNode.dispose()
    // Waits for the fashion parts too, so that a late layer of an overtaken look would show up in
    // the result.
    await arrived([...expected, ...fashions])
    const figures = figuresOf(look)
    const before = look.rootNode.children.at(-1)!.children
    look.setPlayerSkin({ ...skin, weapon: 101 })
    // Read right after the change, without waiting. Only the weapon differs (108 became 101), so
    // exactly one of the old layers may be disposed.
    const replaced = before.map(({ disposed }) => disposed)
    // Empty names stand for no weapon and no shield. Everything worn before, wings included, must
    // give way to this one body.
    look.showAvatarQuick({ weapon_id: '', body_id: expected[3]!, dun_id: '' })
    await arrived([expected[3]!])
    const alone = figuresOf(look)

    // A player without equipment tries on a hammer.
    const tried = add(new PvpUnitSkinAdapter())
    tried.setEquipSkinQuick(tables.sEquipDataPool.getLine(skin.weapon)!, 1)
    // Without armor, the hammer is shown together with the body that the table gives for role 1.
    const hammer = [avatar(skin.weapon), tables.sRoleInformationDataPool.getLine(1)!.body_id]
    await arrived(hammer)
    return { figures, expected, replaced, alone, orphans: figuresOf(early), tried: figuresOf(tried), hammer }
  }, skin)
  expect(result.figures).toEqual(result.expected.map(name => `${name} idle`))
  expect(result.replaced.filter(Boolean)).toHaveLength(1)
  expect(result.alone).toEqual([`${result.expected[3]} idle`])
  // Figures that arrive after the look was disposed must not be attached to it.
  expect(result.orphans).toEqual([])
  expect(result.tried).toEqual(result.hammer.map(name => `${name} idle`))
})

test('a servitor turns without its shadow, and continues to walk after an attack while its owner moves', async () => {
  const tab = await openPage()
  // The names combine the place and the value given to `setSkin`: 6 in fourth place gives
  // `shimo4_6`.
  const parts = ['shimo1_1', 'shimo2_2', 'shimo3_3', 'shimo4_6', 'shimo5_5']
  const result = await tab.evaluate(async parts => {
    const { ShiMoSkinAdapter, add, figuresOf, arrived } = page
    // Changed further down while the look is in use, so the look has to read it when an attack
    // ends, not just when it is created.
    const owner = { isMoving: true }
    const look = add(new ShiMoSkinAdapter(owner))
    look.setSkin([1, 2, 3, 4, 5])
    look.setSkin([1, 2, 3, 6, 5])
    look.setPosition(100, 600)
    await arrived(parts)
    const [shadow, layers] = look.rootNode.children
    const afterAttack = async () => {
      look.playAtk()
      // Checks once per frame until the attack is over. This relies on `playAtk` switching the
      // animation at once; otherwise the loop would end before the attack began.
      while (figuresOf(look)[0]!.endsWith('atk')) await new Promise(requestAnimationFrame)
      return figuresOf(look)
    }
    const moving = await afterAttack()
    owner.isMoving = false
    const resting = await afterAttack()
    // Ignored, as a look needs five parts.
    look.setSkin([1, 2, 3])
    // Zero leaves out the third part, so four figures remain.
    look.setSkin([1, 2, 0, 6, 5])
    const crown = layers!.children.find(figure => figure.depth === 3)!
    const scales = [shadow!.scaleX, layers!.scaleX]
    return { moving, resting, scales, crown: crown.y, left: figuresOf(look).length }
  }, parts)
  expect(result.moving).toEqual(parts.map(part => `${part} walk`))
  expect(result.resting).toEqual(parts.map(part => `${part} idle`))
  // A scale of -1 mirrors the layers, while the shadow keeps its 1.
  expect(result).toMatchObject({ scales: [1, -1], crown: 0, left: 4 })
})

test('a reused icon shows nothing of its previous content', async () => {
  const tab = await openPage()
  const result = await tab.evaluate(() => {
    const { ui, GData } = page
    const icon = ui.IconItemUI.create()
    // Takes the end of the background's address, the picture and whether the count is visible,
    // which are the things that could remain from an earlier item.
    const shows = () => [icon.img_bg.url.slice(-2), icon.img_icon.url, icon.nd_count.visible]
    icon.setInfo({ itemclazz: 1, itemid: 2, count: 50 })
    const item = shows()
    // No item has this id, so the diamond's picture, background and count must all go.
    icon.setInfo({ itemclazz: 1, itemid: 123456, count: 1 })
    const unknown = shows()
    icon.setInfo(null)
    const none = shows()

    const head = ui.PlayerHeadCompUI.create()
    const player = GData.myUserInfoPool.getSelfPlayerAvatar()
    head.setInfo({ ...player, avatar: '3', level: 9 })
    const portrait = head.img_head.url
    // There is no portrait 987. The picture must become empty instead of staying `head3`, while
    // the level still changes to 10.
    head.setInfo({ ...player, avatar: '987', level: 10 })

    const equip = ui.IconEquipUI.create()
    // The order makes the effect come and go: 5 follows 12 and must remove its animation.
    // Qualities 9 and 12 both get background 8, and their page is the quality minus 8, so 1 and 4.
    const effects = [7, 12, 5, 9].map(quality => {
      const attrs = { fixed_attr: [], random_attr: [], clone_attr: [] }
      equip.setInfo({
        itemclazz: 9,
        id: 1,
        equipId: 101,
        level: 42,
        talent_level: 0,
        quality,
        suprior: 0,
        ...attrs,
      })
      return [equip.img_bg.url.slice(-1), equip.nd_anim.children.length, equip.c2.page]
    })
    equip.setInfo(null)
    return {
      item,
      unknown,
      none,
      heads: [portrait, head.img_head.url, head.lbl_lv.text],
      effects,
      empty: [equip.img_icon.url, equip.nd_anim.children.length, equip.lbl_lv.visible],
    }
  })
  expect(result).toEqual({
    item: ['g5', 'ui://IconItemBig/diamond', true],
    unknown: ['g0', '', false],
    none: ['g0', '', false],
    heads: ['ui://Portrait/head3', '', 'Lv.10'],
    effects: [
      ['7', 1, 0],
      ['8', 1, 4],
      ['5', 0, 0],
      ['8', 1, 1],
    ],
    empty: ['', 0, false],
  })
})

test('counters show owned amounts, prices and requirements', async () => {
  const tab = await openPage()
  const texts = await tab.evaluate(() => {
    const { ui, GData, GEvent } = page
    const diamonds = (count: number) => ({ itemclazz: 1, itemid: 2, count })
    const counter = ui.ResInfoCostUI.create()
    const shown: string[] = []
    // Adds one entry per call, so the expected list below follows the order of the calls.
    const note = (show: () => void) => {
      show()
      shown.push(`${counter.lbl_num.text} ${counter.lbl_num.color}`)
    }
    // The amount owned throughout the test. A price of 500 is therefore too high, and one of 300
    // can just be paid.
    GData.myUserInfoPool.getRes(2).count = 300
    note(() => counter.setInfo())
    note(() => counter.setInfoItem(diamonds(500)))
    note(() => counter.setInfoItem(diamonds(300)))
    // With a second argument, the count is compared with that requirement, not with the 300 owned:
    // 3/5 falls short, 5/5 is enough.
    note(() => counter.setInfoItem(diamonds(3), 5))
    note(() => counter.setInfoItem(diamonds(5), 5))
    // Shows the total, 150 × 3 = 450. It stays white although only 300 are owned.
    note(() => counter.setInfoItemShop(diamonds(150), 3))
    note(() => counter.setInfoItemShop(diamonds(0)))
    // In this mode the text stays white even when a requirement is met, as with 12.3K/10000 below.
    counter.setShowMode(0)
    note(() => counter.setInfo({ restype: 2, count: 0 }))
    note(() => counter.setInfoItem(diamonds(12345), 10000))
    counter.addListeners()
    // The event names no coins, so the counter has to look up the owned amount itself and goes
    // from 12.3K/10000 to 300.
    note(() => GEvent.dispatch('EVENT_ROLE_RES_UPDATE', { coins: [] }))
    return shown
  })
  const [white, enough, short] = ['rgb(255, 255, 255)', 'rgb(141, 255, 122)', 'rgb(255, 165, 148)']
  expect(texts).toEqual([
    '0 ',
    `500 ${short}`,
    `300 ${white}`,
    `3/5 ${short}`,
    `5/5 ${enough}`,
    `450 ${white}`,
    `免 费 ${white}`,
    `0 ${white}`,
    `12.3K/10000 ${white}`,
    `300 ${white}`,
  ])
})
