/*
 * Shows the assistant's page: earlier talks at the side, the open one beside them. State and
 * actions come from useTalks, and the list from useConversations, both for the current
 * organisation. The same list is rendered twice, in the page and in a drawer opened from a header
 * button that wider screens hide.
 */
import { Bot, History, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Talk } from '@/core/assistant/Talk'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, IconButton, Loaded, PageHeader, Row, Rows } from '@/core/ui'
import { PrivacyNotice } from './PrivacyNotice'
import { type Conversation, useConversations, useTalks } from './useTalks'
import './assistant.css'

/** A talk with the assistant about the system and, for those who may, about the company's figures. */
export default function AIAssistant() {
  const { currentOrganization } = useOrganization()
  // The key mounts the page afresh when the organisation changes, so an open talk or drawer does
  // not carry over to another company. Without an organisation nothing is shown.
  return currentOrganization && <Assistant key={currentOrganization.id} organizationId={currentOrganization.id} />
}

function Assistant({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const conversations = useConversations(organizationId)
  const { open, show, begin, remove, saved, talk } = useTalks(organizationId)
  const [isHistoryOpen, setHistoryOpen] = useState(false)

  const add = <IconButton icon={Plus} label={t('assistantPage.new')} onClick={begin} />
  // A function because the two places differ in what a choice does: the page only shows the talk,
  // the drawer also closes itself.
  const history = (choose: (id: string) => void) => (
    <Loaded from={conversations}>
      {(known) =>
        known.length ? (
          <Rows aria-label={t('assistantPage.history')}>
            {known.map((each) => (
              <Past key={each.id} {...each} isOpen={each.id === open} onOpen={choose} onDelete={remove} />
            ))}
          </Rows>
        ) : (
          <p className="k-soft py-3">{t('assistantPage.none')}</p>
        )
      }
    </Loaded>
  )
  // The children are the invitation that goes with the talk.
  const said = (
    <Talk {...talk}>
      <Bot aria-hidden className="mx-auto mb-3 size-10" />
      <h2 className="mb-1 text-ink">{t('assistantPage.name')}</h2>
      <p className="mx-auto max-w-prose">{t('assistantPage.invitation')}</p>
    </Talk>
  )
  // A new talk has no saved query and appears at once. For an earlier one, Loaded takes its place
  // until there are data, and its child renders nothing, so a talk without its messages is never
  // shown.
  return (
    <div className="k-assistant k-rest">
      <PageHeader title={t('nav.aiAssistant')}>
        <span className="md:hidden">
          <IconButton icon={History} label={t('assistantPage.openHistory')} onClick={() => setHistoryOpen(true)} />
          {add}
        </span>
      </PageHeader>
      <section className="k-assistant__history">
        <header>
          <h2>{t('assistantPage.history')}</h2>
          {add}
        </header>
        {history(show)}
      </section>
      <section className="k-assistant__talk">
        <PrivacyNotice />
        {saved && !saved.data ? <Loaded from={saved}>{() => null}</Loaded> : said}
      </section>
      <Drawer open={isHistoryOpen} onOpenChange={setHistoryOpen}>
        <DrawerContent title={t('assistantPage.history')} side="left">
          {history((id) => {
            show(id)
            setHistoryOpen(false)
          })}
        </DrawerContent>
      </Drawer>
    </div>
  )
}

/**
 * Opening and deleting both pass the id up; the row keeps no state of its own.
 */
const Past = ({
  id,
  title,
  isOpen,
  onOpen,
  onDelete,
}: Conversation & { isOpen: boolean; onOpen: (id: string) => void; onDelete: (id: string) => unknown }) => {
  const { t } = useLanguage()
  return (
    <Row title={title} selected={isOpen} onOpen={() => onOpen(id)}>
      <IconButton icon={Trash2} label={t('assistantPage.delete', { title })} onClick={() => onDelete(id)} />
    </Row>
  )
}
