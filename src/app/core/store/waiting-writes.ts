import { apply, isBelow, type Piece, type PieceWrite } from './pieces';

/** What has been saved and is not written yet, in its order. */
export class WaitingWrites {
  private writes: readonly PieceWrite[] = [];

  add(write: PieceWrite): void {
    this.writes = [...this.writes.filter((earlier) => !replaces(write, earlier)), write];
  }

  all(): readonly PieceWrite[] {
    return this.writes;
  }

  /** Of the writes that were tried some may be left. They stay before all that has come meanwhile. */
  settle(tried: readonly PieceWrite[], left: readonly PieceWrite[]): void {
    const later = this.writes.filter((write) => !tried.includes(write));
    this.writes = left;
    for (const write of later) this.add(write);
  }

  drop(ids: readonly string[]): void {
    this.writes = this.writes.filter(
      ({ put }) => !put.some(({ id }) => ids.some((top) => isBelow(id, top))),
    );
  }

  /** Brings pieces from the database up to date. */
  applyTo(pieces: Map<string, Piece>): void {
    for (const write of this.writes) apply(write, pieces);
  }
}

/** Whether a later write replaces all that an earlier one would write. */
function replaces(later: PieceWrite, earlier: PieceWrite): boolean {
  return (
    earlier.put.every(
      ({ id }) =>
        later.put.some((piece) => piece.id === id) || later.clear.some((top) => isBelow(id, top)),
    ) && earlier.clear.every((id) => later.clear.some((top) => isBelow(id, top)))
  );
}
