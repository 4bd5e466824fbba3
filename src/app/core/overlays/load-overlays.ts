/** What alerts, sheets, toasts and the loading overlay are made of: it comes after the first screen. */
export const loadOverlays = () => import('./overlay-elements');
