import { SUPPORT_EMAIL } from '../client/productSettings'

/** Where to write to for help: the address for it, else the contact form, under the name that is given for it. */
export const SupportLink = ({ children }: { children: string }) =>
  SUPPORT_EMAIL ? (
    <a className="font-semibold underline" href={`mailto:${SUPPORT_EMAIL}`}>
      {SUPPORT_EMAIL}
    </a>
  ) : (
    <a className="font-semibold underline" href="/kontakt" target="_blank">
      {children}
    </a>
  )
