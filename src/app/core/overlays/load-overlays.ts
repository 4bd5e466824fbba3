/** What alerts, sheets, toasts and the loading overlay are made of: it is fetched after the first screen. */
export const loadOverlays = () => import('./overlay-elements');
