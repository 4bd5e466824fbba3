package app.velmora.field;

import java.util.concurrent.Executors;
import java.util.concurrent.ScheduledExecutorService;
import java.util.concurrent.ScheduledFuture;
import java.util.concurrent.TimeUnit;

/** Ends a connection on which no byte has moved for too long: writing has no time limit of its own. */
final class SilenceGuard implements AutoCloseable {

    private static final ScheduledExecutorService CLOCK = Executors.newSingleThreadScheduledExecutor();

    static final int BUFFER_MILLIS = 120_000;

    private final ScheduledFuture<?> check;

    private volatile long lastMove = System.nanoTime();
    private volatile boolean ended;

    /** The end has to break off a write that waits. */
    SilenceGuard(Runnable end, int limitMillis) {
        check = CLOCK.scheduleWithFixedDelay(
            () -> {
                if (System.nanoTime() - lastMove < TimeUnit.MILLISECONDS.toNanos(limitMillis)) return;
                ended = true;
                end.run();
            },
            1,
            1,
            TimeUnit.SECONDS
        );
    }

    void moved() {
        lastMove = System.nanoTime();
    }

    /** All is written, but some of it may still wait in the phone's own buffer for a slow line. */
    void written() {
        lastMove = System.nanoTime() + TimeUnit.MILLISECONDS.toNanos(BUFFER_MILLIS);
    }

    boolean hasEnded() {
        return ended;
    }

    @Override
    public void close() {
        check.cancel(false);
    }
}
