const frame = document.querySelector('.k-app')!
const phone = matchMedia('(max-width: 47.99rem)')

/** On a phone the groups of pages lie at the bottom, as in the application. */
const fit = () => frame.toggleAttribute('data-rail', phone.matches)

fit()
phone.addEventListener('change', fit)
