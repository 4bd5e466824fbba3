package app.velmora.field;

import android.content.res.Configuration;
import android.os.Bundle;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        registerPlugin(BackgroundPlugin.class);
        registerPlugin(BluetoothPlugin.class);
        registerPlugin(CredentialsPlugin.class);
        registerPlugin(PhonePagesPlugin.class);
        registerPlugin(ServerPlugin.class);
        registerPlugin(SettingsPlugin.class);
        super.onCreate(savedInstanceState);
        EdgeToEdge.enable(this);
    }

    /** The web view takes the phone's letter size only when it is made. */
    @Override
    public void onConfigurationChanged(Configuration phone) {
        super.onConfigurationChanged(phone);
        if (bridge != null) bridge.getWebView().getSettings().setTextZoom(Math.round(phone.fontScale * 100));
    }
}
