/*
 * Checks the HTTP helpers against a fake `fetch`, so no request leaves the process. A request test
 * sets the answer of `server`, awaits the call, and then reads what `server`, `success` and
 * `failure` have recorded. These mocks are shared, so the hooks prepare and clear them around each
 * test. The last test calls the query helpers directly.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { GLog } from '../core/GLog'
import { Handler } from '../core/Handler'
import { HtmlTool } from './HtmlTool'
import { HttpClient } from './HttpClient'
import { HttpTool } from './HttpTool'

const server = vi.fn<(address: string, request: RequestInit) => Promise<Response>>()
const success = vi.fn()
const failure = vi.fn()
const handlers = () => [Handler.create(null, success), Handler.create(null, failure)] as const

beforeEach(() => {
  vi.stubGlobal('fetch', server)
  vi.spyOn(console, 'log').mockReturnValue()
  vi.spyOn(console, 'error').mockReturnValue()
  // A `Response` body can be read only once, so each test gets a new one. A test that makes a
  // second request has to queue another answer.
  server.mockResolvedValue(new Response('yes'))
  GLog.clearLogCache()
})

afterEach(() => {
  vi.clearAllMocks()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

// The last row ends in "?" already and must not get a second one.
it.each([
  ['http://a/b', undefined, 'http://a/b'],
  ['http://a/b', { x: 1, y: 2 }, 'http://a/b?x=1&y=2'],
  ['http://a/b?', { x: 1 }, 'http://a/b?x=1'],
])('GET %s %j', async (address, parameters, asked) => {
  await HttpTool.GET(address, parameters, ...handlers())
  expect(server.mock.calls[0]?.[0]).toBe(asked)
  expect(success).toHaveBeenCalledWith('yes')
  expect(failure).not.toHaveBeenCalled()
})

it('POST sends JSON, and logs neither body nor query', async () => {
  await HttpTool.POST('http://a/b?token=secret', { token: 'secret' }, ...handlers())
  const [, { body, headers }] = server.mock.calls[0]!
  expect([body, headers]).toEqual(['{"token":"secret"}', { 'Content-Type': 'application/json' }])
  // The same word stands in the query and the body, so one check covers both.
  expect(GLog.logCache.join()).toContain('http://a/b')
  expect(GLog.logCache.join()).not.toContain('secret')
})

it('a request fails once, with its status', async () => {
  // The first request is answered with 404. The second gets no answer at all, which counts as
  // status 0.
  server.mockResolvedValueOnce(new Response('no', { status: 404 })).mockRejectedValueOnce(new TypeError())
  await HttpTool.GET('http://a', undefined, ...handlers())
  await HttpTool.GET('http://a', undefined, ...handlers())
  expect(failure.mock.calls).toEqual([[404], [0]])
  expect(success).not.toHaveBeenCalled()
})

it('a name receives the answers and failures of its requests', async () => {
  const client = new HttpClient()
  client.on('Protocol', null, success)
  await client.get('Protocol', 'http://a')
  server.mockResolvedValueOnce(new Response('', { status: 500 }))
  await client.get('Protocol', 'http://a')
  // Answers and failures reach the same listener: a text for the first request, a number for the
  // second.
  expect(success.mock.calls).toEqual([['yes'], [500]])
})

it('queries', () => {
  expect(HtmlTool.obj2query()).toBe('')
  // The space stays as it is: callers have to escape values themselves.
  expect(HtmlTool.obj2query({ a: 'x y' })).toBe('a=x y')
  // Capitals sort before small letters, so C precedes a.
  expect(HtmlTool.sort_ascii({ b: 2, a: 1, C: 3 })).toBe('C=3&a=1&b=2')
  expect(HtmlTool.getUrlParams('page?a=1&b')).toEqual({ a: '1', b: undefined })
  expect(HtmlTool.getUrlParams('page')).toEqual({})
})
