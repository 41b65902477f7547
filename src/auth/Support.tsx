import { SUPPORT_EMAIL } from '@/core/client/productSettings'

export const Support = () => (
  <p className="text-sm text-soft">
    Potrzebujesz pomocy? <a href={`mailto:${SUPPORT_EMAIL}`}>{SUPPORT_EMAIL}</a>
  </p>
)
