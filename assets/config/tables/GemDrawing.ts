import { drawings } from '../drawings'
import { numbered } from '../goods'

export default numbered(
  drawings.map(({ price: _, ...drawing }) => ({
    ...drawing,
    icon: `drawing${drawing.quality}`,
    desc: drawing.usable ? `只有${drawing.usable}级以上的宝石才能激活这张图纸。` : '任何宝石都可以镶嵌在这张图纸上。',
  })),
)
