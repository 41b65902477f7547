/** The dots by which a row is carried; the button has the row's place in data-handle. */
export const grip =
  'w-11 flex-none cursor-grab touch-none select-none bg-[radial-gradient(currentColor_1.5px,transparent_1.75px)] bg-size-[0.4375rem_0.4375rem] bg-clip-content px-[0.9375rem] py-[1.21875rem]'
