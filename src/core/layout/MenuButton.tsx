import { type ComponentProps, type ComponentType, type MouseEvent, useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { type MenuAt, notify } from '@/core/ui'

/** What a menu needs of its button; it gives this on to `MenuAt`. */
export type MenuOfButton = Pick<ComponentProps<typeof MenuAt>, 'button' | 'open' | 'onOpenChange' | 'byKeyboard'>

const IDLE_MS = 3000

/** A button whose menu comes once the page has been drawn; nobody waits for it at the start. */
export function MenuButton({
  load,
  ...rest
}: Omit<ComponentProps<'button'>, 'onClick'> & { load: () => Promise<{ default: ComponentType<MenuOfButton> }> }) {
  const { t } = useLanguage()
  const button = useRef<HTMLButtonElement>(null)
  const [menu, setMenu] = useState<{ Menu: ComponentType<MenuOfButton>; byKeyboard: boolean } | null>(null)
  const [open, setOpen] = useState(false)

  useEffect(() => {
    // a failure is told when the menu is asked for
    const timer = setTimeout(() => void load().catch(() => undefined), IDLE_MS)
    return () => clearTimeout(timer)
  }, [load])

  const show = async ({ detail }: MouseEvent) => {
    try {
      const { default: Menu } = await load()
      setMenu({ Menu, byKeyboard: detail === 0 })
      setOpen(true)
    } catch {
      notify.error(t('errors.loadFailed'))
    }
  }
  return (
    <>
      <button
        {...rest}
        ref={button}
        type="button"
        aria-haspopup="menu"
        aria-expanded={open}
        data-popup-open={open ? '' : undefined}
        onClick={(event) => void show(event)}
      />
      {menu && <menu.Menu button={button} open={open} onOpenChange={setOpen} byKeyboard={menu.byKeyboard} />}
    </>
  )
}
