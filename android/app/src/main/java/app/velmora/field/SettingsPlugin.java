package app.velmora.field;

import android.Manifest;
import android.content.Context;
import android.location.LocationManager;
import android.net.wifi.WifiManager;
import com.getcapacitor.JSObject;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;

/** Tells what the phone's settings allow, and asks the user for permissions. */
@CapacitorPlugin(
    name = "VelmoraSettings",
    permissions = {
        @Permission(
            alias = "location",
            strings = { Manifest.permission.ACCESS_FINE_LOCATION, Manifest.permission.ACCESS_COARSE_LOCATION }
        ),
        @Permission(alias = "camera", strings = { Manifest.permission.CAMERA }),
        @Permission(alias = "microphone", strings = { Manifest.permission.RECORD_AUDIO })
    }
)
public class SettingsPlugin extends Plugin {

    @PluginMethod
    public void read(PluginCall call) {
        LocationManager location = (LocationManager) service(Context.LOCATION_SERVICE);
        boolean gps = location.isProviderEnabled(LocationManager.GPS_PROVIDER);
        boolean network = location.isProviderEnabled(LocationManager.NETWORK_PROVIDER);
        // Some phones have no positions from the network at all: there GPS alone is the best mode.
        boolean best = gps && (network || !location.getAllProviders().contains(LocationManager.NETWORK_PROVIDER));

        JSObject settings = new JSObject();
        settings.put("authorized", getPermissionState("location") == PermissionState.GRANTED);
        settings.put("location", gps || network);
        settings.put("gps", gps);
        settings.put("mode", best ? "high_accuracy" : gps ? "device_only" : network ? "battery_saving" : "location_off");
        settings.put("wifi", ((WifiManager) service(Context.WIFI_SERVICE)).isWifiEnabled());
        call.resolve(settings);
    }

    /** A permission that is there already is granted without a question. */
    @PluginMethod
    public void request(PluginCall call) {
        String permission = call.getString("permission");
        call.getData().put("askedBefore", getPermissionState(permission) != PermissionState.PROMPT);
        requestPermissionForAlias(permission, call, "answerRequest");
    }

    /**
     * The phone asks again as long as it wants the question explained. It also asks again, without any need to
     * explain, after a first question that was closed without an answer or, for the location, answered with
     * "Approximate".
     */
    @PermissionCallback
    private void answerRequest(PluginCall call) {
        PermissionState state = getPermissionState(call.getString("permission"));
        boolean wantsExplanation = state == PermissionState.PROMPT_WITH_RATIONALE;
        boolean asksAgain = wantsExplanation || !call.getBoolean("askedBefore", false);
        call.resolve(new JSObject().put("granted", state == PermissionState.GRANTED).put("asksAgain", asksAgain));
    }

    private Object service(String name) {
        return getContext().getApplicationContext().getSystemService(name);
    }
}
