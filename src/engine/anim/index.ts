export { Animation, loadAnimation, type PlayOptions } from './Animation'
