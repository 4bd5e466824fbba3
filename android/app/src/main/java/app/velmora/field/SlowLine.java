package app.velmora.field;

import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;

/** What goes to and comes from a device that is much slower than the phone. */
final class SlowLine {

    /**
     * A receipt printer takes about 16 bytes a millisecond. The phone itself takes in a whole receipt at once: it
     * would count as written before a line is printed, and the rest would be lost with the connection.
     */
    private static final int BYTES_A_MILLI = 16;
    private static final int PIECE = 512;

    private static final int LOOK_MILLIS = 20;

    private SlowLine() {}

    static void write(OutputStream to, byte[] bytes, Runnable moved) throws IOException, InterruptedException {
        for (int from = 0; from < bytes.length; from += PIECE) {
            int count = Math.min(PIECE, bytes.length - from);
            to.write(bytes, from, count);
            moved.run();
            Thread.sleep(count / BYTES_A_MILLI);
        }
        to.flush();
    }

    /** Drops what has come in so far: it answers nothing that is asked from now on. */
    static void forget(InputStream from) throws IOException {
        while (from.available() > 0) from.read();
    }

    /** The next byte, or -1 when none comes in time. Reading itself would wait for ever. */
    static int read(InputStream from, int millis) throws IOException, InterruptedException {
        long end = System.nanoTime() + millis * 1_000_000L;
        while (from.available() == 0) {
            if (System.nanoTime() > end) return -1;
            Thread.sleep(LOOK_MILLIS);
        }
        return from.read();
    }
}
