type Typed = string | null | undefined

/** The head of the guests' application, in the colours that are being chosen. */
export const Preview = ({
  name,
  logo,
  colours,
  welcome,
}: {
  name: string
  logo: Typed
  colours: Typed[]
  welcome: Typed
}) => (
  <div
    className="grid justify-items-center gap-2 rounded-lg p-8 text-center text-sheet"
    style={{ background: `linear-gradient(135deg, ${colours.join(', ')})` }}
  >
    {logo && <img src={logo} alt="Logo" className="max-h-16 max-w-40 object-contain" />}
    <b className="text-xl">{name}</b>
    {welcome && <p className="text-sm whitespace-pre-line opacity-80">{welcome}</p>}
  </div>
)
