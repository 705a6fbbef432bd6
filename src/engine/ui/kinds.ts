/** A component's own element: a tag that no package writes, so that a style for `div` finds no component. */
export const componentTag = 'ui-component'

/** What a tag of a package is to code, when it has a name; all others are a Component. */
export const tagKinds: Record<string, string> = {
  SPAN: 'Label',
  P: 'Label',
  H1: 'Label',
  H2: 'Label',
  H3: 'Label',
  I: 'Picture',
  BUTTON: 'Button',
  INPUT: 'TextInput',
  TEXTAREA: 'TextInput',
  UL: 'List',
}

/** What a whole component may be, with `extends`. */
export const componentKinds = ['Component', 'Button', 'ProgressBar', 'ComboBox']

/** Borne by the elements that a component (`Package/Name`) has itself, placed components included; its styles go by it. */
export const ownClass = (address: string) => `in-${address.replace('/', '-')}`
