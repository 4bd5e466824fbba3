package app.velmora.field;

import android.app.Notification;
import android.app.NotificationChannel;
import android.app.NotificationManager;
import android.app.PendingIntent;
import android.app.Service;
import android.content.Context;
import android.content.Intent;
import android.os.IBinder;

/** Shows the notification under which Android lets the app work on in the background. */
public class BackgroundService extends Service {

    private static final String CHANNEL = "background";

    private static volatile boolean running;

    static boolean isRunning() {
        return running;
    }

    @Override
    public int onStartCommand(Intent intent, int flags, int startId) {
        try {
            startForeground(1, notification(intent));
            running = true;
        } catch (RuntimeException refused) {
            // The user has not allowed positions yet; the plugin tries again when the app comes back.
            stopSelf();
        }
        return START_NOT_STICKY;
    }

    @Override
    public void onDestroy() {
        running = false;
    }

    @Override
    public IBinder onBind(Intent intent) {
        return null;
    }

    private Notification notification(Intent options) {
        NotificationManager manager = (NotificationManager) getSystemService(Context.NOTIFICATION_SERVICE);
        String title = options.getStringExtra("title");
        String text = options.getStringExtra("text");
        manager.createNotificationChannel(new NotificationChannel(CHANNEL, title, NotificationManager.IMPORTANCE_LOW));
        Notification.Builder builder = new Notification.Builder(this, CHANNEL)
            .setContentTitle(title)
            .setContentText(text)
            .setSmallIcon(getResources().getIdentifier(options.getStringExtra("icon"), "drawable", getPackageName()))
            .setOngoing(true);
        if (options.getBooleanExtra("hidden", false)) builder.setVisibility(Notification.VISIBILITY_SECRET);
        if (options.getBooleanExtra("bigText", false)) builder.setStyle(new Notification.BigTextStyle().bigText(text));
        if (options.getBooleanExtra("resume", false)) {
            Intent app = getPackageManager().getLaunchIntentForPackage(getPackageName());
            builder.setContentIntent(PendingIntent.getActivity(this, 0, app, PendingIntent.FLAG_IMMUTABLE));
        }
        return builder.build();
    }
}
