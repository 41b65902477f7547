import { storePhoto } from '@/core/files'

/** Stores the photo of a register's printed report, also in place of a former one; gives the reference that rows keep. */
export const storeReportPhoto = (
  { organizationId, registerId, day }: { organizationId: string; registerId: string; day: string },
  photo: File,
): Promise<string> => storePhoto('cashier-report-attachments', `${organizationId}/fiscal/${registerId}/${day}`, photo)
