/**
 * Makes text fit for HTML by replacing four signs with numeric references, so `<` becomes `&#60;`.
 * The single quote is left alone, which is why attributes that hold escaped text must use double
 * quotes.
 */
export const escaped = (text: unknown) => String(text).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/**
 * The content goes in as it is, so callers escape their own values first.
 */
export const page = (content: string) =>
  new Response(
    `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Delivery platforms, played</title>
     <style>body{font:16px system-ui;max-width:60rem;margin:2rem auto;padding:0 1rem}button{font:inherit;padding:.5rem 1rem;margin:.25rem .25rem .25rem 0}
     td{padding:.25rem 1rem .25rem 0;border-top:1px solid #ccc}form{display:inline}</style>${content}`,
    { headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' } },
  )

/**
 * Field names are written unescaped and have to be plain. With no action given, the form posts to
 * the address of the page it is on.
 */
export const button = (fields: Record<string, string>, label: string) =>
  `<form method="post">${Object.entries(fields)
    .map(([name, value]) => `<input type="hidden" name="${name}" value="${escaped(value)}">`)
    .join('')}<button>${escaped(label)}</button></form>`
