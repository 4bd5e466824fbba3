package app.velmora.field;

import android.Manifest;
import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.net.Uri;
import android.provider.Settings;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;

/** Opens the phone's own pages and apps. */
@CapacitorPlugin(
    name = "VelmoraPhonePages",
    permissions = { @Permission(alias = "call", strings = { Manifest.permission.CALL_PHONE }) }
)
public class PhonePagesPlugin extends Plugin {

    @PluginMethod
    public void openLocationSettings(PluginCall call) {
        open(call, new Intent(Settings.ACTION_LOCATION_SOURCE_SETTINGS));
    }

    @PluginMethod
    public void openWifiSettings(PluginCall call) {
        open(call, new Intent(Settings.ACTION_WIFI_SETTINGS));
    }

    /** The app's own page, where the user gives it permissions. */
    @PluginMethod
    public void openAppSettings(PluginCall call) {
        Uri app = Uri.fromParts("package", getContext().getPackageName(), null);
        open(call, new Intent(Settings.ACTION_APPLICATION_DETAILS_SETTINGS, app));
    }

    @PluginMethod
    public void openStore(PluginCall call) {
        open(call, new Intent(Intent.ACTION_VIEW, Uri.parse("market://details?id=" + call.getString("packageName"))));
    }

    @PluginMethod
    public void dial(PluginCall call) {
        if (getPermissionState("call") == PermissionState.GRANTED) {
            answerCall(call);
        } else {
            requestPermissionForAlias("call", call, "answerCall");
        }
    }

    /** Without the permission the user still gets the number, ready to be called with one tap. */
    @PermissionCallback
    private void answerCall(PluginCall call) {
        boolean granted = getPermissionState("call") == PermissionState.GRANTED;
        Uri number = Uri.fromParts("tel", call.getString("number", ""), null);
        open(call, new Intent(granted ? Intent.ACTION_CALL : Intent.ACTION_DIAL, number));
    }

    /** In a task of its own: on top of the app's, the page would come back in place of an app that has closed. */
    private void open(PluginCall call, Intent page) {
        try {
            getActivity().startActivity(page.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK));
            call.resolve();
        } catch (ActivityNotFoundException | SecurityException e) {
            call.reject("The phone has no such page.", "NotFoundError");
        }
    }
}
