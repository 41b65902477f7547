import { ModuleRoute } from '@/core/permissions'
import { PosSubmoduleGuard } from '@/pos/catalog'
import { SaleProvider } from './screen/SaleProvider'
import { SaleScreen } from './screen/SaleScreen'

export default function POS() {
  return (
    <ModuleRoute module="pos">
      <PosSubmoduleGuard submodule="sales">
        <SaleProvider>
          <SaleScreen />
        </SaleProvider>
      </PosSubmoduleGuard>
    </ModuleRoute>
  )
}
