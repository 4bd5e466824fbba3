package app.velmora.field;

import android.content.Context;
import android.content.SharedPreferences;
import android.security.keystore.KeyGenParameterSpec;
import android.security.keystore.KeyProperties;
import android.util.Base64;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.nio.charset.StandardCharsets;
import java.security.GeneralSecurityException;
import java.security.KeyStore;
import javax.crypto.AEADBadTagException;
import javax.crypto.Cipher;
import javax.crypto.KeyGenerator;
import javax.crypto.SecretKey;
import javax.crypto.spec.GCMParameterSpec;

/** Keeps one secret, sealed with a key that never leaves the phone's keystore. */
@CapacitorPlugin(name = "VelmoraCredentials")
public class CredentialsPlugin extends Plugin {

    private static final String KEYSTORE = "AndroidKeyStore";
    private static final String KEY = "credentials";
    private static final String SECRET = "secret";
    private static final String METHOD = "AES/GCM/NoPadding";
    private static final int IV_BYTES = 12;

    @PluginMethod
    public void read(PluginCall call) {
        String stored = preferences().getString(SECRET, null);
        JSObject result = new JSObject();
        try {
            SecretKey key = stored == null ? null : existingKey();
            if (key != null) {
                byte[] sealed = Base64.decode(stored, Base64.NO_WRAP);
                Cipher cipher = Cipher.getInstance(METHOD);
                cipher.init(Cipher.DECRYPT_MODE, key, new GCMParameterSpec(128, sealed, 0, IV_BYTES));
                byte[] secret = cipher.doFinal(sealed, IV_BYTES, sealed.length - IV_BYTES);
                result.put(SECRET, new String(secret, StandardCharsets.UTF_8));
            }
            call.resolve(result);
        } catch (AEADBadTagException sealedByLostKey) {
            call.resolve(result);
        } catch (Exception e) {
            call.reject("The keystore did not answer.", "NotReadableError");
        }
    }

    @PluginMethod
    public void write(PluginCall call) {
        try {
            byte[] secret = call.getString(SECRET, "").getBytes(StandardCharsets.UTF_8);
            Cipher cipher = sealingCipher();
            byte[] content = cipher.doFinal(secret);
            byte[] sealed = new byte[IV_BYTES + content.length];
            System.arraycopy(cipher.getIV(), 0, sealed, 0, IV_BYTES);
            System.arraycopy(content, 0, sealed, IV_BYTES, content.length);
            String text = Base64.encodeToString(sealed, Base64.NO_WRAP);
            finish(call, preferences().edit().putString(SECRET, text));
        } catch (Exception e) {
            call.reject("The keystore did not answer.", "NotReadableError");
        }
    }

    @PluginMethod
    public void remove(PluginCall call) {
        finish(call, preferences().edit().remove(SECRET));
    }

    private void finish(PluginCall call, SharedPreferences.Editor change) {
        if (change.commit()) {
            call.resolve();
        } else {
            call.reject("The secret could not be stored.", "QuotaExceededError");
        }
    }

    private SharedPreferences preferences() {
        return getContext().getSharedPreferences("credentials", Context.MODE_PRIVATE);
    }

    private SecretKey existingKey() throws Exception {
        KeyStore store = KeyStore.getInstance(KEYSTORE);
        store.load(null);
        return (SecretKey) store.getKey(KEY, null);
    }

    /** A phone can spoil a key, for instance with a new system version; a new one replaces it. */
    private Cipher sealingCipher() throws GeneralSecurityException {
        Cipher cipher = Cipher.getInstance(METHOD);
        try {
            SecretKey key = existingKey();
            cipher.init(Cipher.ENCRYPT_MODE, key != null ? key : newKey());
        } catch (Exception spoiltKey) {
            cipher.init(Cipher.ENCRYPT_MODE, newKey());
        }
        return cipher;
    }

    private static SecretKey newKey() throws GeneralSecurityException {
        int uses = KeyProperties.PURPOSE_ENCRYPT | KeyProperties.PURPOSE_DECRYPT;
        KeyGenerator generator = KeyGenerator.getInstance(KeyProperties.KEY_ALGORITHM_AES, KEYSTORE);
        generator.init(
            new KeyGenParameterSpec.Builder(KEY, uses)
                .setBlockModes(KeyProperties.BLOCK_MODE_GCM)
                .setEncryptionPaddings(KeyProperties.ENCRYPTION_PADDING_NONE)
                .build()
        );
        return generator.generateKey();
    }
}
