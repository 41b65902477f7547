/*
 * Records which delivery platform the order came from, as platformSource in the sale. A press
 * replaces the earlier platform and cannot unset it; chooseMethod clears it when a method that is
 * no delivery platform is chosen.
 */
import { useLanguage } from '@/core/texts'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { sale, useSale } from '../../../cart/state'
import { usePaymentMethods } from '../../methods'
import { Choice } from '../Choice'

/** Which delivery platform pays. */
export function PlatformPanel() {
  const { t } = useLanguage()
  const methods = usePaymentMethods()
  const code = useSale(({ paymentMethodCode }) => paymentMethodCode)
  const source = useSale(({ platformSource }) => platformSource)
  // Only marks the heading: a star while the chosen method demands a platform, and the wrong tone
  // until one is picked.
  const isRequired = methods.some((method) => method.code === code && method.delivery_platform_required)
  return (
    <>
      <b data-tone={isRequired && !source ? 'wrong' : undefined}>
        {t('till.platform')}
        {isRequired && ' *'}:
      </b>
      <fieldset className="k-choices" aria-label={t('till.platform')}>
        {DELIVERY_PLATFORMS.map((platform) => (
          <Choice
            key={platform.id}
            chosen={source === platform.source}
            onClick={() => sale.set({ platformSource: platform.source })}
          >
            {platform.name}
          </Choice>
        ))}
      </fieldset>
    </>
  )
}
