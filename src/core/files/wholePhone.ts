/** A dialog that fills a phone's screen, and most of the height of a larger one. */
export const wholePhone =
  'flex flex-col max-md:fixed max-md:inset-0 max-md:m-0 max-md:h-dvh max-md:max-h-none max-md:w-full max-md:rounded-none md:max-h-[90dvh] md:w-[min(var(--wide),90vw)]'
