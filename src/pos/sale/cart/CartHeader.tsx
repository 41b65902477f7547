import { useLanguage } from '@/core/texts'
import { Button, DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger, IconButton } from '@/core/ui'
import { Ellipsis } from 'lucide-react'
import { clearCart } from './lines'
import { plates, usePlateChoice } from './plates'
import { groupOnPlate } from './sections'
import { amountsOf, useSale } from './state'

export function CartHeader() {
  const { t } = useLanguage()
  const table = useSale((sale) => sale.tableInfo)
  const lineCount = useSale((sale) => sale.cart.length)
  const itemCount = useSale((sale) => amountsOf(sale).itemCount)
  const chosen = usePlateChoice()
  const stopChoosing = () => plates.set({ chosen: null })

  return (
    <header className="k-bill__head">
      <div>
        <h1>{table ? `Stolik ${table.table_number}` : t('pos.cart')}</h1>
        {lineCount > 0 && (
          <p className="k-soft">
            {itemCount} {t('pos.items')}
          </p>
        )}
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
        lineCount > 0 && (
          <DropdownMenu>
            <DropdownMenuTrigger>
              <IconButton icon={Ellipsis} label="Więcej" />
            </DropdownMenuTrigger>
            <DropdownMenuContent align="end">
              {lineCount > 1 && <DropdownMenuItem onClick={() => plates.set({ chosen: [] })}>Talerz</DropdownMenuItem>}
              <DropdownMenuItem danger onClick={clearCart}>
                {t('pos.clear')}
              </DropdownMenuItem>
            </DropdownMenuContent>
          </DropdownMenu>
        )
      )}
    </header>
  )
}
