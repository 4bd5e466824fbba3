/** Stands for a person whose photo is not there, or cannot be fetched. */
export const personPicture = 'assets/icon/icons8-name-1.png';
