/* Pictures of the sample's lessons, drawn as somebody would photograph them. */

const picture = (drawing: string) =>
  new Blob(
    [`<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="720" viewBox="0 0 640 360">${drawing}</svg>`],
    {
      type: 'image/svg+xml',
    },
  )

/**
 * The shared background, put in front of each drawing because SVG paints later shapes over earlier
 * ones. The floor starts at 266 and covers the last four units of the wall, so no gap shows
 * between them.
 */
const wall = '<path fill="#cfc7b8" d="M0 0h640v270H0z"/><path fill="#a39b8c" d="M0 266h640v94H0z"/>'

/**
 * The flames come before the pan, whose rim at 232 hides their foot. The white arrow points right,
 * the way the lid is pushed over the pan.
 */
export const lidOnFire = picture(`${wall}
  <path fill="#d8452a" d="M322 236c-8-40 20-52 14-96 26 16 32 38 30 56 12-14 12-32 8-52 32 24 38 54 34 74 10-6 14-18 14-30 20 22 18 40 8 56z"/>
  <path fill="#ffe7a8" d="M346 238c-4-22 12-30 12-54 16 14 18 26 16 38 8-6 10-14 10-22 14 14 14 28 8 40z"/>
  <path fill="#2e2a24" d="M168 232h288c-4 40-26 66-58 66H226c-32 0-54-26-58-66zM460 228l150-22c10-1 14 16 4 19l-150 21z"/>
  <path fill="#8f887b" d="M112 214c8-48 54-82 112-82s104 30 112 74l2 12-226 8z"/><path fill="#23201b" d="M206 116h34v18h-34z"/>
  <path fill="none" stroke="#fff" stroke-width="10" stroke-linecap="round" stroke-linejoin="round" d="M40 176h44m-18-20 20 20-20 20"/>`)

/**
 * The label follows the body, or the red would cover it.
 */
export const extinguisher = picture(`${wall}
  <path fill="#b3261e" d="M270 120h100v190a14 14 0 0 1-14 14h-72a14 14 0 0 1-14-14z"/><path fill="#23201b" d="M300 84h40v36h-40zM286 66h92v18h-92z"/>
  <path fill="none" stroke="#23201b" stroke-width="12" stroke-linecap="round" d="M300 100c-70 0-84 40-84 130"/>
  <path fill="#f4efe6" d="M284 170h72v74h-72z"/><path stroke="#b3261e" stroke-width="8" d="M296 190h48M296 208h48M296 226h30"/>`)

/**
 * Three boards of 150 units with gaps of 35 and margins of 60: 60 + 3 × 150 + 2 × 35 + 60 = 640.
 * Red, green and blue match the lesson's text.
 */
export const boards = picture(`${wall}
  <path fill="#b3261e" d="M60 110h150v180H60z"/><path fill="#2f6f43" d="M245 110h150v180H245z"/><path fill="#2b5d8a" d="M430 110h150v180H430z"/>
  <path fill="#e9a69b" d="M95 170c20-24 70-20 80 10s-20 50-50 46-48-34-30-56z"/>
  <path fill="#b9d8a0" d="M320 160c34 6 50 40 30 66s-60 20-66-10 14-58 36-56z"/>
  <path fill="#d6e2ea" d="M460 200c30-40 70-40 100 0-30 40-70 40-100 0z"/>`)
