import { useLanguage } from '@/core/texts'
import { Button, DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger, IconButton } from '@/core/ui'
import { Ellipsis } from 'lucide-react'
import { clearSale } from '../checkout/terminal/giveBack'
import { askForDelivery } from '../delivery/OwnDelivery'
import { plates, usePlateChoice } from './plates'
import { groupOnPlate } from './sections'
import { amountsOf, useSale } from './state'

function ItemCount() {
  const { t } = useLanguage()
  const count = useSale((sale) => amountsOf(sale).itemCount)
  return count === 0 ? null : (
    <p className="k-soft">
      {count} {t('pos.items')}
    </p>
  )
}

export function CartHeader() {
  const { t } = useLanguage()
  const table = useSale((sale) => sale.tableInfo)
  const isEmpty = useSale((sale) => sale.cart.length === 0)
  const isPlatforms = useSale((sale) => sale.deliveryMeta !== null)
  const hasSeveral = useSale((sale) => sale.cart.length > 1)
  const chosen = usePlateChoice()
  const stopChoosing = () => plates.set({ chosen: null })

  return (
    <header className="k-bill__head">
      <div>
        <h1>{table ? `Stolik ${table.table_number}` : t('pos.cart')}</h1>
        <ItemCount />
      </div>
      {chosen ? (
        <>
          <Button variant="plain" onClick={stopChoosing}>
            Anuluj
          </Button>
          <Button
            disabled={chosen.length < 2}
            onClick={() => {
              groupOnPlate(chosen)
              stopChoosing()
            }}
          >
            Na talerz ({chosen.length})
          </Button>
        </>
      ) : (
        !isEmpty && (
          <DropdownMenu>
            <DropdownMenuTrigger>
              <IconButton icon={Ellipsis} label="Więcej" />
            </DropdownMenuTrigger>
            <DropdownMenuContent align="end">
              {hasSeveral && <DropdownMenuItem onClick={() => plates.set({ chosen: [] })}>Talerz</DropdownMenuItem>}
              {!isPlatforms && <DropdownMenuItem onClick={askForDelivery}>Dostawa własna</DropdownMenuItem>}
              <DropdownMenuItem danger onClick={clearSale}>
                {t('pos.clear')}
              </DropdownMenuItem>
            </DropdownMenuContent>
          </DropdownMenu>
        )
      )}
    </header>
  )
}
