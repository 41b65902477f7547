import { SupportLink } from '@/core/routes/SupportLink'

/** The early sign-in page finds the place of the address by `data-support`. */
export const Support = () => (
  <p className="text-sm text-soft">
    Potrzebujesz pomocy?{' '}
    <span data-support>
      <SupportLink>Napisz do nas</SupportLink>
    </span>
  </p>
)
