/** What a fight is about: `battle_type` of the BattleId table. */
export enum FightType {
  PVE = 1,
  BOSS,
  JJC,
  LINGDI,
  XIELONG,
  ENDLESS,
  XIELONGJUJI,
  FENGYINYAOWANG,
  DIGBOSS,
  MAOXIAN_HIGH,
}
