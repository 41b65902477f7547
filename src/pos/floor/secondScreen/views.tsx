/*
 * Draws parts of the customer screen that need no order lines: a greeting with the logo, thanks
 * with an optional order number, and a panel of texts about the house. The components hold no
 * state and show what they get as props, with some fixed headings from t. hasWords and InfoPanel
 * read the same three fields, so a caller can learn beforehand whether the panel would be empty.
 */
import { Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { leaveOut } from '@/core/ui'
import type { DisplayConfig } from '../customerDisplay/useCustomerDisplayConfig'

const Spots = () => (
  <>
    <i />
    <i />
    <i />
  </>
)

/** Nobody is at the till: the house greets. */
export const LogoView = ({ logo, greeting }: { logo: string | null; greeting: string }) => (
  <div className="k-welcome">
    <Spots />
    {logo ? <img src={logo} alt="" onError={leaveOut} /> : <b>POS</b>}
    <p>{greeting}</p>
  </div>
)

/**
 * An order number of 0 is shown, as undefined and null alone leave the line out.
 */
export function ThankYouView({ text, orderNumber }: { text: string; orderNumber?: number | string | undefined }) {
  const { t } = useLanguage()
  return (
    <div className="k-thanks">
      <Spots />
      <h1>
        <Check aria-hidden />
        {text}
      </h1>
      {orderNumber !== undefined && orderNumber !== null && (
        <p>
          {t('secondScreen.orderNumber')} <b>{orderNumber}</b>
        </p>
      )}
    </div>
  )
}

type Words = Pick<DisplayConfig, 'company_info_hours' | 'company_info_social' | 'company_info_promotions'>

export const hasWords = (setUp: Words) =>
  Boolean(setUp.company_info_hours || setUp.company_info_social || setUp.company_info_promotions)

/** What the house has to say beside its pictures. */
export function InfoPanel({ setUp }: { setUp: Words }) {
  const { t } = useLanguage()
  // A null or empty text drops out together with its heading, so hours alone give one section.
  const parts = [
    [t('secondScreen.hours'), setUp.company_info_hours],
    ['Social media', setUp.company_info_social],
    [t('secondScreen.promotions'), setUp.company_info_promotions],
  ].filter(([, words]) => words)
  return (
    <aside className="k-info">
      {parts.map(([title, words]) => (
        <section key={title} data-accent={words === setUp.company_info_promotions ? '' : undefined}>
          <h2>{title}</h2>
          <p>{words}</p>
        </section>
      ))}
    </aside>
  )
}
