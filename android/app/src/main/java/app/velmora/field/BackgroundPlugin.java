package app.velmora.field;

import android.Manifest;
import android.content.Context;
import android.content.Intent;
import android.os.Build;
import android.os.PowerManager;
import android.view.View;
import com.getcapacitor.JSObject;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;

/** Keeps the app's timers and positions going while another app is in front. */
@CapacitorPlugin(
    name = "VelmoraBackground",
    permissions = { @Permission(alias = "notifications", strings = { Manifest.permission.POST_NOTIFICATIONS }) }
)
public class BackgroundPlugin extends Plugin {

    /** Longer than the minute between two calls of the page. */
    private static final int AWAKE_MILLIS = 180_000;

    private volatile Intent service;

    private PowerManager.WakeLock awake;

    @Override
    public void load() {
        PowerManager power = (PowerManager) getContext().getSystemService(Context.POWER_SERVICE);
        awake = power.newWakeLock(PowerManager.PARTIAL_WAKE_LOCK, "velmora:background");
        // Each call begins the time anew, and one release ends it.
        awake.setReferenceCounted(false);
    }

    @PluginMethod
    public void enable(PluginCall call) {
        boolean asks = Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU;
        if (asks && getPermissionState("notifications") == PermissionState.PROMPT) {
            requestPermissionForAlias("notifications", call, "start");
        } else {
            start(call);
        }
    }

    /** Without the permission the service works all the same, only unseen. */
    @PermissionCallback
    private void start(PluginCall call) {
        service = new Intent(getContext(), BackgroundService.class)
            .putExtra("title", call.getString("title"))
            .putExtra("text", call.getString("text"))
            .putExtra("icon", call.getString("icon"))
            .putExtra("resume", call.getBoolean("resume", false))
            .putExtra("hidden", call.getBoolean("hidden", false))
            .putExtra("bigText", call.getBoolean("bigText", false));
        startService();
        call.resolve();
    }

    /**
     * Not as a foreground service from the start: Android ends an app whose service then fails to
     * become one, and it fails as long as the user has not allowed positions.
     */
    private void startService() {
        try {
            getContext().startService(service);
        } catch (IllegalStateException inBackground) {
            // The next return of the app starts it.
        }
    }

    /** The processor may sleep again when the page has stopped calling this. */
    @PluginMethod
    public void stayAwake(PluginCall call) {
        awake.acquire(AWAKE_MILLIS);
        call.resolve();
    }

    @Override
    protected void handleOnResume() {
        if (service != null && !BackgroundService.isRunning()) startService();
    }

    @Override
    protected void handleOnStop() {
        if (service == null || getActivity().isFinishing()) return;
        if (!BackgroundService.isRunning()) {
            JSObject failure = new JSObject();
            failure.put("code", "NotAllowedError");
            failure.put("message", "The phone does not let the app work in the background.");
            notifyListeners("failure", failure);
            return;
        }
        notifyListeners("activate", new JSObject());
        // A web view that believes itself hidden slows its timers down.
        View page = bridge.getWebView();
        page.postDelayed(() -> page.dispatchWindowVisibilityChanged(View.VISIBLE), 1000);
    }

    @Override
    protected void handleOnDestroy() {
        if (service != null) getContext().stopService(service);
        awake.release();
    }
}
