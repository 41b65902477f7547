import { usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'

/** Who is limited to his own trainings takes those of others as everybody does. */
export function useIsAuthor() {
  const { isRestrictedToOwnRecords } = usePermissions()
  const userId = useSignedIn().user?.id
  return ({ created_by }: { created_by: string | null }) =>
    created_by === userId || !isRestrictedToOwnRecords('trainings')
}
