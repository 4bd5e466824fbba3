/*
 * Runs the brand dialog and the material dialog against the same visit and file store, to pin down
 * when answers and files become part of the visit. Answers given in a material dialog reach the
 * visit with the brand's Done and are dropped when the brand is closed. Deletions reach it at
 * once. The file checks wait and retry, because files are removed in the background after a dialog
 * has closed.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { AppState } from '../../core/state/app-state';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { BrandAuditEntry, MaterialCheck } from '../../records/visit';
import { files, namesOfFiles, navigation, open, startPhone } from '../../testing';
import { BrandAuditDialog } from './brand-audit-dialog';
import { checkOf } from './material-checks';
import { PosmMaterialDialog } from './posm-material-dialog';

beforeEach(async () => {
  await startPhone();
  const material = (id: string, code: string) => ({
    audit_material_id: id,
    material_name: `Name ${id}`,
    material_key_code: code,
    material_type: 'Paper',
    material_group: 'Temporary',
    material_duration: '30 days',
  });
  // The keys must have the form that the dialog builds from its inputs: brand_audit_1 for the
  // brand and material_7 for the material.
  AppState.dataInfo = {
    data_brand_audit: {
      brand_1: { id_brand_audit: '1', s_name_brand_audit: 'Romdeng', key_code_brand_audit: 'ROM' },
    },
    data_brand_materail: {
      brand_audit_1: {
        count_row: 3,
        material: {
          material_7: material('7', 'ROM Poster'),
          material_8: material('8', 'ROM Banner'),
          material_9: material('9', 'Paper cup'),
        },
      },
    },
  } as StoredDataSet;
});

afterEach(() => vi.unstubAllGlobals());

const openBrand = () => open(BrandAuditDialog, { id: '1', st: 'POSM' });
const openMaterial = (id = '7') => open(PosmMaterialDialog, { id, id_brand: '1' });

/** A brand as the visit has it, with its files: the two collections hold copies, as after a visit is opened again. */
async function audited(): Promise<BrandAuditEntry> {
  // The files have to exist, since the tests compare the names left in the store and not just the
  // entries of the visit.
  for (const name of ['brand.jpg', 'poster.jpg']) await files.write('data/', name, new Blob(['x']));
  await files.write('cache/', 'poster.mp3', new Blob(['x']));
  const check: MaterialCheck = {
    brand_id: '1',
    material_id: '7',
    material_name: 'Name 7',
    note_: 'Torn',
    visible_level: '',
    installation_date: '2027-01-31',
    status: 1,
    duration_day: '30 days',
    imagesMaterail: { index_1: { name: 'poster.jpg', path: 'data/' } },
    number_material: '2',
    path_voice: 'cache/',
    file_name_voice: 'poster.mp3',
    duration_voice: 7,
  };
  const audit: BrandAuditEntry = {
    id: '1',
    code: 'ROM',
    brand_audit_name: 'Romdeng',
    note_brand: '',
    percentage: '',
    visible_level: '',
    image_brand: { index_0: { name: 'brand.jpg', path: 'data/' } },
    material: { material_7: check },
  };
  // Both collections get clones, so a dialog that changes an entry in place cannot alter the
  // returned audit, which the tests use as the expected value.
  AppState.posm_list = { brand_1: structuredClone(audit) };
  AppState.brand_material_list = { brand_1: structuredClone(audit.material) };
  return audit;
}

describe('the audit of a brand', () => {
  it('takes the checks and photos into the visit once, however often Done is tapped', async () => {
    const brand = await openBrand();
    const poster = await openMaterial('7');
    await poster.tap('yes');
    await poster.photograph();
    await poster.end('done');
    const banner = await openMaterial('8');
    await banner.tap('no');
    await banner.end('done');
    const cup = await openMaterial('9');
    await cup.tap('yes');
    // The second tap takes Yes back, so the cup has no answer and material_9 is absent from the
    // visit expected below.
    await cup.tap('yes');
    await cup.end('done');
    await brand.photograph();
    await brand.photograph();
    // The second tap arrives while the first Done is still at work. It must not add photos or
    // store the brand again.
    await Promise.all([brand.end('done'), brand.tap('done')]);

    // Photo names are made while the test runs, so just their form can be compared: digits
    // followed by ".jpg".
    const photo = { name: expect.stringMatching(/^\d+\.jpg$/), path: 'data/' };
    const unanswered = { note_: '', visible_level: '', installation_date: '' };
    const noVoice = { path_voice: '', file_name_voice: '', duration_voice: 0 };
    // Quantity "1" is the default of the dialog, stored with a Yes that nobody edited. A No stores
    // an empty quantity and has no imagesMaterail at all.
    const material = {
      material_7: {
        brand_id: '1',
        material_id: '7',
        material_name: 'Name 7',
        ...unanswered,
        status: 1,
        duration_day: '30 days',
        imagesMaterail: { index_0: photo },
        number_material: '1',
        ...noVoice,
      },
      material_8: {
        brand_id: '1',
        material_id: '8',
        material_name: 'Name 8',
        ...unanswered,
        status: 0,
        duration_day: '30 days',
        number_material: '',
        ...noVoice,
      },
    };
    expect(AppState.brand_material_list).toEqual({ brand_1: material });
    expect(AppState.posm_list).toEqual({
      brand_1: {
        id: '1',
        code: 'ROM',
        brand_audit_name: 'Romdeng',
        note_brand: '',
        percentage: '',
        visible_level: '',
        image_brand: { index_0: photo, index_1: photo },
        material,
      },
    });
    expect(navigation.close).toHaveBeenLastCalledWith('BrandAuditDialog', { id_brand: '1' });
    await vi.waitFor(async () => {
      const kept = await files.all();
      // One photo of the poster and two of the brand make three files.
      expect(kept.map(({ folder }) => folder)).toEqual(['data/', 'data/', 'data/']);
    });
  });

  it('leaves the visit as it was when it is closed, with all files that the visit names', async () => {
    const before = await audited();
    const brand = await openBrand();
    await brand.photograph();
    // This check exists in the visit already. Its Done must be undone by closing the brand, just
    // like the new check of material 8.
    const poster = await openMaterial('7');
    await poster.tap('yes');
    await poster.end('done');
    const banner = await openMaterial('8');
    await banner.tap('yes');
    await banner.photograph();
    await banner.end('done');
    await brand.end('close');
    expect(AppState.posm_list).toEqual({ brand_1: before });
    expect(AppState.brand_material_list).toEqual({ brand_1: before.material });
    // The two photos taken in this test are gone, while the three files that the visit named
    // before are still there.
    await vi.waitFor(async () =>
      expect(await namesOfFiles()).toEqual(['brand.jpg', 'poster.jpg', 'poster.mp3']),
    );
  });

  it('lets the files of a check go that Done takes out of the visit', async () => {
    await audited();
    const brand = await openBrand();
    const poster = await openMaterial('7');
    // The stored status is 1, so Yes is ticked at first. One tap moves the tick to No and the next
    // removes it, which leaves no answer.
    await poster.tap('no');
    await poster.tap('no');
    await poster.end('done');
    // Until the brand's Done the visit still names this file, so the material's Done must not
    // delete it.
    expect(await namesOfFiles()).toContain('poster.mp3');
    await brand.end('done');
    expect(AppState.brand_material_list).toEqual({ brand_1: {} });
    expect(AppState.posm_list).toMatchObject({ brand_1: { id: '1', material: {} } });
    // The photo and the voice note of the check are gone. The photo of the brand is still named
    // and stays.
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual(['brand.jpg']));
  });
});

describe('what is deleted in a dialog', () => {
  it.each([
    ['goes with its file', false],
    ['stays in the saved visit that is being corrected', true],
  ])('leaves the visit at once and %s', async (_, isSaved) => {
    const saved = await audited();
    // The saved task names the same three files, so they must outlive their removal from the open
    // visit.
    if (isSaved) AppState.checkedTask = { task_1: { posm: { brand_1: saved } } };
    const brand = await openBrand();
    await brand.tap('Delete 1');
    const poster = await openMaterial('7');
    await poster.tap('Delete 1');
    await poster.tap('Delete');
    // The deletion runs on after the tap. The button for a new recording shows that it is
    // finished.
    await vi.waitUntil(() => poster.has('Record voice'));
    await poster.end('close');
    await brand.end('close');

    // A deleted note leaves an empty string as its duration, whereas a check answered without a
    // note has 0.
    const voice = { path_voice: '', file_name_voice: '', duration_voice: '' };
    const material = {
      material_7: { ...saved.material['material_7'], imagesMaterail: {}, ...voice },
    };
    // Neither dialog was ended with Done, yet both collections have lost the photos and the note.
    // The other answers are unchanged.
    expect(AppState.brand_material_list).toEqual({ brand_1: material });
    expect(AppState.posm_list).toEqual({ brand_1: { ...saved, image_brand: {}, material } });
    const left = isSaved ? ['brand.jpg', 'poster.jpg', 'poster.mp3'] : [];
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual(left));
  });
});

it('offers the camera until five photos are there, and fills the first free place', async () => {
  await audited();
  const poster = await openMaterial('8');
  for (let photo = 1; photo <= 5; photo++) await poster.photograph();
  expect(poster.has('Take Photo')).toBe(false);
  await poster.tap('Delete 2');
  // The numbers count the photos that are left, not their places. After index_1 is deleted, the
  // fourth photo is the one at index_4. That leaves 0, 2 and 3, and the next photo goes to
  // index_1.
  await poster.tap('Delete 4');
  await poster.photograph();
  await poster.tap('yes');
  await poster.end('done');
  const photos = checkOf('1', '8')!.imagesMaterail!;
  expect(Object.keys(photos).sort()).toEqual(['index_0', 'index_1', 'index_2', 'index_3']);
  // Four different names show that the new photo did not take over the file of an earlier one.
  expect(new Set(Object.values(photos).map(({ name }) => name)).size).toBe(4);
});
