package app.velmora.field;

import android.Manifest;
import android.app.Activity;
import android.bluetooth.BluetoothAdapter;
import android.bluetooth.BluetoothDevice;
import android.bluetooth.BluetoothManager;
import android.bluetooth.BluetoothSocket;
import android.content.Context;
import android.content.Intent;
import android.os.Build;
import android.util.Base64;
import androidx.activity.result.ActivityResult;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.ActivityCallback;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;
import java.io.IOException;
import java.io.InputStream;
import java.util.Set;
import java.util.UUID;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;
import java.util.concurrent.atomic.AtomicReference;

/** A serial line to one paired Bluetooth device. */
@CapacitorPlugin(
    name = "VelmoraBluetooth",
    permissions = { @Permission(alias = "bluetooth", strings = { Manifest.permission.BLUETOOTH_CONNECT }) }
)
public class BluetoothPlugin extends Plugin {

    private static final UUID SERIAL_PORT = UUID.fromString("00001101-0000-1000-8000-00805F9B34FB");

    /** A long receipt takes its time, but a printer that takes nothing for so long is stuck. */
    private static final int SILENCE_MILLIS = 60_000;

    /** One thread keeps the bytes in order, and a slow printer from holding up other plugins. */
    private final ExecutorService line = Executors.newSingleThreadExecutor();

    /** Closed from any thread: a device that takes no more bytes would hold its own thread up for good. */
    private final AtomicReference<BluetoothSocket> current = new AtomicReference<>();

    @PluginMethod
    public void enable(PluginCall call) {
        if (isPermitted(call)) {
            startActivityForResult(call, new Intent(BluetoothAdapter.ACTION_REQUEST_ENABLE), "answerEnable");
        }
    }

    @ActivityCallback
    private void answerEnable(PluginCall call, ActivityResult result) {
        if (result.getResultCode() == Activity.RESULT_OK) {
            call.resolve();
        } else {
            call.reject("Bluetooth stays off.", "NotAllowedError");
        }
    }

    @PluginMethod
    public void isEnabled(PluginCall call) {
        BluetoothAdapter adapter = adapter();
        call.resolve(new JSObject().put("enabled", adapter != null && adapter.isEnabled()));
    }

    @PluginMethod
    public void list(PluginCall call) {
        if (!isPermitted(call)) return;
        JSArray devices = new JSArray();
        Set<BluetoothDevice> paired = adapter().getBondedDevices();
        if (paired != null) {
            for (BluetoothDevice device : paired) {
                devices.put(new JSObject().put("name", device.getName()).put("id", device.getAddress()));
            }
        }
        call.resolve(new JSObject().put("devices", devices));
    }

    @PluginMethod
    public void connect(PluginCall call) {
        if (!isPermitted(call)) return;
        run(call, () -> {
            close();
            BluetoothDevice device = adapter().getRemoteDevice(call.getString("address"));
            BluetoothSocket socket = device.createRfcommSocketToServiceRecord(SERIAL_PORT);
            current.set(socket);
            socket.connect();
            return new JSObject();
        });
    }

    @PluginMethod
    public void write(PluginCall call) {
        run(call, () -> {
            send(socket(), call);
            return new JSObject();
        });
    }

    /** Without an answer in time the result is empty. */
    @PluginMethod
    public void ask(PluginCall call) {
        run(call, () -> {
            BluetoothSocket socket = socket();
            InputStream from = socket.getInputStream();
            SlowLine.forget(from);
            send(socket, call);
            int answer = SlowLine.read(from, call.getInt("millis", 0));
            return answer < 0 ? new JSObject() : new JSObject().put("answer", answer);
        });
    }

    @PluginMethod
    public void disconnect(PluginCall call) {
        close();
        call.resolve();
    }

    @Override
    protected void handleOnDestroy() {
        close();
        line.shutdown();
    }

    private BluetoothSocket socket() throws IOException {
        BluetoothSocket socket = current.get();
        if (socket == null) throw new IOException();
        return socket;
    }

    private void send(BluetoothSocket socket, PluginCall call) throws IOException, InterruptedException {
        byte[] bytes = Base64.decode(call.getString("bytes", ""), Base64.NO_WRAP);
        try (SilenceGuard guard = new SilenceGuard(this::close, SILENCE_MILLIS)) {
            SlowLine.write(socket.getOutputStream(), bytes, guard::moved);
        }
    }

    private interface Step {
        JSObject run() throws IOException, InterruptedException;
    }

    private void run(PluginCall call, Step step) {
        line.execute(() -> {
            try {
                call.resolve(step.run());
            } catch (IOException | InterruptedException | RuntimeException e) {
                close();
                call.reject("The device does not answer.", "NetworkError");
            }
        });
    }

    private void close() {
        BluetoothSocket socket = current.getAndSet(null);
        if (socket == null) return;
        try {
            socket.close();
        } catch (IOException e) {
            // It is gone either way.
        }
    }

    private BluetoothAdapter adapter() {
        return ((BluetoothManager) getContext().getSystemService(Context.BLUETOOTH_SERVICE)).getAdapter();
    }

    /** Otherwise asks the user, and the call goes on from there. Phones before Android 12 do not ask. */
    private boolean isPermitted(PluginCall call) {
        if (adapter() == null) {
            call.reject("The phone has no Bluetooth.", "NotSupportedError");
            return false;
        }
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.S) return true;
        if (getPermissionState("bluetooth") == PermissionState.GRANTED) return true;
        requestPermissionForAlias("bluetooth", call, "answerPermission");
        return false;
    }

    @PermissionCallback
    private void answerPermission(PluginCall call) {
        if (getPermissionState("bluetooth") != PermissionState.GRANTED) {
            call.reject("The user refused Bluetooth.", "NotAllowedError");
            return;
        }
        switch (call.getMethodName()) {
            case "enable" -> enable(call);
            case "list" -> list(call);
            default -> connect(call);
        }
    }
}
