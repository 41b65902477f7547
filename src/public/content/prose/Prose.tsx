import { Check, Info, TriangleAlert } from 'lucide-react'
import Markdown, { type Components } from 'react-markdown'
import remarkGfm from 'remark-gfm'
import { Picture } from '../../frame/files'
import { ContentStyles } from '../ContentStyles'
import { ifSetMarks, setting, type SiteSetting, siteSettings } from '../../frame/settings'
import { arrange } from './arrange'
import { contentsOf } from './contents'

const signs = { plain: Info, good: Check, wait: TriangleAlert, wrong: TriangleAlert }

const components: Components = {
  // names of buttons, tabs and fields
  code: ({ children }) => <b className="s-name">{children}</b>,
  img: ({ src, alt = '' }) => <Picture name={String(src)} alt={alt} />,
  input: () => null,
  // the address of a link is percent-encoded, the mark of a setting must not be
  a: ({ href, children }) => <a href={href?.includes('%EE%80%80') ? decodeURI(href) : href}>{children}</a>,
  table: ({ children }) => (
    <div className="s-table">
      <table>{children}</table>
    </div>
  ),
  p({ node, children }) {
    const Sign = signs[node?.properties['data-tone'] as keyof typeof signs]
    if (!Sign) return <p>{children}</p>
    // no heading: a box may stand before the first section
    return (
      <p className="s-note__title">
        <Sign aria-hidden />
        {children}
      </p>
    )
  },
}

const isSetting = (name: string): name is SiteSetting => (siteSettings as readonly string[]).includes(name)

/** {{COMPANY_NAME}} is the operator's; {{COMPANY_NAME|other words}} says something else where it is not set. */
const withSettings = (text: string) =>
  text.replace(/\{\{([A-Z][A-Z_\d]*)(?:\|([^}]*))?\}\}/g, (_, name: string, otherwise?: string) => {
    if (!isSetting(name)) throw new Error(`The site has no setting ${name}`)
    if (otherwise === undefined) return setting(name)
    const marks = ifSetMarks([name])
    return marks.start + setting(name) + marks.otherwise + otherwise + marks.end
  })

/** Words of one letter do not stay behind at the end of a line. */
const withShortWords = (text: string) => text.replace(/(?<![\p{L}\d])([aiouwz]) (?=[\p{L}\d`*[„])/giu, '$1\u00A0')

/** The text of an article. HTML in it is shown as text. */
export const Prose = ({ text }: { text: string }) => (
  <>
    <ContentStyles />
    <Markdown remarkPlugins={[remarkGfm]} rehypePlugins={[arrange(contentsOf(text))]} components={components}>
      {withShortWords(withSettings(text))}
    </Markdown>
  </>
)
