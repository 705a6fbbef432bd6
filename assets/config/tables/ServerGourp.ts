/** Fifty servers per tab. */
export default Object.fromEntries(
  [1, 2, 3, 4].map(group => {
    // Ranges are inclusive and do not overlap: group 2 covers 51 to 100.
    const min = (group - 1) * 50 + 1
    const max = group * 50
    return [group, { name: `${min}-${max}区`, min, max }]
  }),
)
