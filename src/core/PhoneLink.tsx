/** A phone number that a press calls. */
export const PhoneLink = ({ number, className }: { number: string; className?: string }) => (
  <a className={className} href={`tel:${number.replace(/[^+\d]/g, '')}`}>
    {number}
  </a>
)
