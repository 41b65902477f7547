/*
 * Puts the switch for automatic receipt above the product mappings and feeds both from one status
 * query, so that the alert and the lists below it always count the same products.
 */
import { useModulePermissions } from '@/core/permissions'
import type { BranchPanelProps } from '../panel'
import { AutoReceipt } from './AutoReceipt'
import { ProductMappings } from './ProductMappings'
import { useMappingStatus } from './useProductMappings'

/** How the branch receives what it orders from other companies. */
export default function BranchB2BSettings({ branchId, organizationId }: BranchPanelProps) {
  const { canEdit } = useModulePermissions('branches')
  // Handed on whole to the list, which passes it to `Loaded`, but as bare data to the switch.
  const mappings = useMappingStatus({ branchId, organizationId })
  return (
    <>
      <AutoReceipt branchId={branchId} mappings={mappings.data} canEdit={canEdit} />
      <ProductMappings branchId={branchId} organizationId={organizationId} mappings={mappings} />
    </>
  )
}
