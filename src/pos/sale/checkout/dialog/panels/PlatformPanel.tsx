import { DELIVERY_PLATFORMS } from '@/core/constants'
import { sale, useSale } from '../../../cart/state'
import { usePaymentMethods } from '../../methods'
import { Choice } from '../Choice'

/** Which delivery platform pays. */
export function PlatformPanel() {
  const methods = usePaymentMethods()
  const code = useSale(({ paymentMethodCode }) => paymentMethodCode)
  const source = useSale(({ platformSource }) => platformSource)
  const isRequired = methods.some((method) => method.code === code && method.delivery_platform_required)
  return (
    <>
      <b data-tone={isRequired && !source ? 'wrong' : undefined}>Platforma{isRequired && ' *'}:</b>
      <fieldset className="k-choices" aria-label="Platforma">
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
