/**
 * Records name their pictures under this host. A reply puts the address by which it was asked in
 * its place, since a phone reaches the server under another name than a browser beside it.
 */
export const PICTURE_HOST = 'http://merchant.invalid';
