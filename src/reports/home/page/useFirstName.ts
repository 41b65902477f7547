import { useSignedIn } from '@/core/signedIn'

/** Whom the dashboard greets; without a name, by what stands before the @ of his address. */
export function useFirstName(page: { full_name: string | null } | undefined): string {
  const email = useSignedIn().user?.email
  if (!page) return ''
  return page.full_name?.trim().split(' ')[0] || email?.split('@')[0] || ''
}
