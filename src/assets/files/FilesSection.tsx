import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Section } from '@/core/ui'
import { AssetFiles } from './AssetFiles'
import { type Asset, type AssetKind, useAssetFiles } from './assetFiles'

/** The papers on the page of a record. */
export function FilesSection({ kind, asset }: { kind: AssetKind; asset: Asset }) {
  const { t } = useLanguage()
  const { canCreate, canEdit, canDelete } = useModulePermissions(kind === 'vehicle' ? 'vehicles' : 'equipment')
  const count = useAssetFiles(kind, asset.id).data?.length
  return (
    <Section title={`${t('assetFiles.title')}${count ? ` (${count})` : ''}`}>
      <AssetFiles
        kind={kind}
        asset={asset}
        canAdd={canCreate || canEdit}
        canChange={canEdit}
        canDelete={canEdit || canDelete}
      />
    </Section>
  )
}
