import { experienceOfLevel } from '../growth'

const level = (id: number) => ({
  exp: experienceOfLevel(id),
  attributes: [
    [1, 100 + id * 40],
    [2, 10 + id * 6],
    [3, 5 + id * 3],
    [4, 10 + id],
  ],
})

export default Object.fromEntries(Array.from({ length: 100 }, (_, index) => [index + 1, level(index + 1)]))
