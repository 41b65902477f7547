import { SUPPORT_EMAIL } from '@/core/client/productSettings'

/** Where to write to, after a text that asks to. */
export const Contact = () => (
  <a className="font-semibold underline" href={`mailto:${SUPPORT_EMAIL}`}>
    {SUPPORT_EMAIL}
  </a>
)
