/** A text whose **important words** stand out. */
export const inBold = (text: string) =>
  text.split('**').map((part, index) => (index % 2 ? <strong key={index}>{part}</strong> : part))
