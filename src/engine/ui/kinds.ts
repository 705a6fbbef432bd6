/** The tag of components. No template writes it, so a style for `div` never matches a component. */
export const componentTag = 'ui-component'

/** The class for a named element of a template, by tag. All others are a `Component`. */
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

/** The values of `extends`. */
export const componentKinds = ['Component', 'Button', 'ProgressBar', 'ComboBox']

/**
 * The class on all elements that a component (`Package/Name`) has itself, placed components included. Its styles are
 * limited to this class.
 */
export const ownClass = (address: string) => `in-${address.replace('/', '-')}`
