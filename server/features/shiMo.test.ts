import { afterAll, expect, it } from 'vitest'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

it('gives every hero a servitor that strengthens him, and never lets the team be empty', async () => {
  const ann = await TestClient.login(server.url, 'first')
  const [first] = ann.latest('RespServitor').servitors
  expect(first).toMatchObject({ conf_id: 2, level: 1, rank: 1 })
  expect(ann.latest('RespServitorEquipped').equipped).toEqual([first!.pid])
  await expect(ann.ask('ReqServitorUnequip', { pid: first!.pid }, 'RespServitorEquipped')).rejects.toThrow(
    'refused',
  )
  const back = await TestClient.login(server.url, 'first')
  expect(back.latest('RespServitor').servitors).toEqual([first])
})
