import type { Chromium, Page } from './Chromium'

const PRESS = 'kelmoraSidePress'

interface SideWindow {
  html: string
  /** Runs in the window; it gets the name of the function that sends what was pressed, as JSON. */
  script: (press: string) => void
  onPress: (pressed: unknown) => void
  onClose: () => void
}

/** To the right edge of the screen, beside what the till shows. */
async function moveAside(page: Page): Promise<void> {
  const { result } = await page.send<{ result: { value: number } }>('Runtime.evaluate', {
    expression: 'screen.availWidth - outerWidth',
  })
  const { windowId } = await page.send<{ windowId: number }>('Browser.getWindowForTarget')
  await page.send('Browser.setWindowBounds', { windowId, bounds: { left: Math.max(result.value, 0), top: 0 } })
}

/** A small window for a device to practise with. */
export async function openSideWindow(browser: Chromium, { html, script, onPress, onClose }: SideWindow): Promise<Page> {
  const { targetId } = await browser.send<{ targetId: string }>('Target.createTarget', {
    url: 'about:blank',
    newWindow: true,
    width: 480,
    height: 860,
  })
  browser.on('Target.targetDestroyed', (gone: { targetId: string }) => {
    if (gone.targetId === targetId) onClose()
  })
  const page = await browser.attach(targetId)
  page.on('Runtime.bindingCalled', ({ payload }: { payload: string }) => onPress(JSON.parse(payload)))
  await page.send('Runtime.enable')
  await page.send('Runtime.addBinding', { name: PRESS })
  await page.send('Page.setDocumentContent', { frameId: targetId, html })
  await page.send('Runtime.evaluate', { expression: `(${script.toString()})(${JSON.stringify(PRESS)})` })
  await moveAside(page)
  return page
}
