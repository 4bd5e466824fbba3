package app.velmora.field;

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
}
