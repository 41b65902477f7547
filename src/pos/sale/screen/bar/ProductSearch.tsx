import { Search } from 'lucide-react'
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { useLanguage } from '@/core/texts'
import { Button, SearchInput } from '@/core/ui'
import { screen, useScreen } from '../state'

/** A field; on a phone a button that opens it over the bar. */
export function ProductSearch() {
  const { t } = useLanguage()
  const searchText = useScreen((state) => state.searchText)
  const field = useRef<HTMLInputElement>(null)
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button
        icon={Search}
        className="k-board__find"
        onClick={() => {
          // the keyboard of a phone comes only for what gets the focus within the press
          flushSync(() => setOpen(true))
          field.current!.focus()
        }}
      >
        {t('pos.searchProducts')}
      </Button>
      <div className="k-board__search" data-open={isOpen || searchText ? '' : undefined}>
        <SearchInput
          ref={field}
          value={searchText}
          onValueChange={(text) => screen.set({ searchText: text })}
          placeholder={t('pos.searchProducts')}
          aria-label={t('pos.searchProducts')}
          onFocus={(event) => event.currentTarget.select()}
          onBlur={() => setOpen(false)}
        />
      </div>
    </>
  )
}
