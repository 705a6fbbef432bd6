/** Tests always begin at noon of the same Wednesday, so that no midnight, evening or weekend comes while they run. */
const now = Date.now
const ahead = Date.parse('2026-06-03T12:00:00+08:00') - now()
Date.now = () => now() + ahead
