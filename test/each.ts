/*
 * Counts attempts before each test and closes its pages afterwards.
 */
import { afterEach, beforeEach } from 'vitest'
import { closePages, countTries } from './browser'

beforeEach(countTries)
afterEach(closePages)
