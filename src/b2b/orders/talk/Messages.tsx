import { Send } from 'lucide-react'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { formatDayAndClock } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, Count, cx, Section, Textarea } from '@/core/ui'
import type { TradeOrder } from '../records/useTradeOrder'
import { type OrderMessage, useMessages, useSendMessage } from './useMessages'

/** What the two companies write to each other about an order. */
export function Messages({ order }: { order: TradeOrder }) {
  const { t } = useLanguage()
  const messages = useMessages(order)
  const list = useRef<HTMLOListElement>(null)
  const count = messages.length
  useEffect(() => {
    list.current?.scrollTo({ top: list.current.scrollHeight, behavior: 'smooth' })
  }, [count])
  return (
    <Section
      title={
        <>
          {t('b2b.messages')} {count > 0 && <Count value={count} />}
        </>
      }
    >
      {count > 0 ? (
        <ol ref={list} className="k-traded__messages" aria-label={t('b2b.messages')}>
          {messages.map((message) => (
            <Message key={message.id} message={message} isSeller={message.sender_org_id === order.seller_org_id} />
          ))}
        </ol>
      ) : (
        <p className="k-soft">{t('b2b.noMessages')}</p>
      )}
      <Composer orderId={order.id} />
    </Section>
  )
}

function Message({ message, isSeller }: { message: OrderMessage; isSeller: boolean }) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const isOwn = message.sender_org_id === organizationId
  return (
    <li className={cx('k-bubble', isOwn && 'k-bubble--own')}>
      <small>
        <b>{message.sender_name ?? t('b2b.unknownSender')}</b> · {t(isSeller ? 'b2b.seller' : 'b2b.buyer')} ·{' '}
        <time dateTime={message.created_at}>{formatDayAndClock(message.created_at)}</time>
      </small>
      <p className="whitespace-pre-wrap wrap-anywhere">{message.message}</p>
    </li>
  )
}

function Composer({ orderId }: { orderId: string }) {
  const { t } = useLanguage()
  const [text, setText] = useState('')
  const { send, isSending } = useSendMessage(orderId, () => setText(''))
  const message = text.trim()
  const submit = () => message && !isSending && send(message)
  const sendByEnter = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
    event.preventDefault()
    submit()
  }
  return (
    <div className="mt-3 flex items-end gap-2" data-unsaved={message ? '' : undefined}>
      <Textarea
        rows={2}
        className="flex-1"
        aria-label={t('b2b.typeMessage')}
        placeholder={t('b2b.typeMessage')}
        value={text}
        onValueChange={setText}
        onKeyDown={sendByEnter}
      />
      <Button icon={Send} disabled={!message} busy={isSending} onClick={submit}>
        {t('b2b.sendMessage')}
      </Button>
    </div>
  )
}
