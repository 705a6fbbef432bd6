/** The hero has changed: how he looks, and how strong he is. */
export enum RoleGE {
  EVENT_ROLE_UNIFORM = 'EVENT_ROLE_UNIFORM',
  EVENT_ROLE_EQUIP_SKIN_UPDATE = 'EVENT_ROLE_EQUIP_SKIN_UPDATE',
}
