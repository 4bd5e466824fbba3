package app.velmora.field;

import android.system.ErrnoException;
import android.system.OsConstants;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.ByteArrayOutputStream;
import java.io.File;
import java.io.FileInputStream;
import java.io.FileNotFoundException;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.SocketTimeoutException;
import java.net.URL;
import java.nio.charset.StandardCharsets;
import java.util.UUID;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;
import org.json.JSONException;

/** Requests and file transfers past the web view. Failures name neither addresses nor bodies. */
@CapacitorPlugin(name = "VelmoraServer")
public class ServerPlugin extends Plugin {

    /** Each exchange has its own thread: plugins share one, which a slow server would hold up. */
    private final ExecutorService exchanges = Executors.newCachedThreadPool();

    private interface Exchange {
        JSObject run(HttpURLConnection connection, SilenceGuard guard) throws IOException, JSONException;
    }

    @PluginMethod
    public void send(PluginCall call) {
        run(call, (connection, guard) -> {
            String body = call.getString("body");
            if (body != null) {
                byte[] bytes = body.getBytes(StandardCharsets.UTF_8);
                connection.setRequestProperty("Content-Type", "application/x-www-form-urlencoded");
                post(connection, bytes.length).write(bytes);
            }
            int status = connection.getResponseCode();
            return new JSObject().put("status", status).put("text", text(connection, guard));
        });
    }

    @PluginMethod
    public void upload(PluginCall call) {
        run(call, (connection, guard) -> {
            File file = file(call);
            String boundary = UUID.randomUUID().toString();
            byte[] head = head(call, boundary).getBytes(StandardCharsets.UTF_8);
            byte[] tail = ("\r\n--" + boundary + "--\r\n").getBytes(StandardCharsets.UTF_8);
            connection.setRequestProperty("Content-Type", "multipart/form-data; boundary=" + boundary);
            try (InputStream content = new FileInputStream(file)) {
                OutputStream body = post(connection, head.length + file.length() + tail.length);
                body.write(head);
                copy(call, guard, content, body, file.length());
                body.write(tail);
                body.flush();
            }
            guard.written();
            requireSuccess(connection);
            return new JSObject().put("text", text(connection, guard));
        });
    }

    @PluginMethod
    public void download(PluginCall call) {
        run(call, (connection, guard) -> {
            requireSuccess(connection);
            File file = file(call);
            File part = new File(file.getPath() + ".part");
            file.getParentFile().mkdirs();
            try (InputStream content = connection.getInputStream(); FileOutputStream to = new FileOutputStream(part)) {
                copy(call, guard, content, to, connection.getContentLengthLong());
                to.getFD().sync();
                if (!part.renameTo(file)) throw new IOException();
            } finally {
                part.delete();
            }
            return new JSObject();
        });
    }

    private void run(PluginCall call, Exchange exchange) {
        exchanges.execute(() -> {
            HttpURLConnection connection = null;
            SilenceGuard guard = null;
            try {
                int silence = call.getInt("silence", 60000);
                connection = (HttpURLConnection) new URL(call.getString("address")).openConnection();
                connection.setConnectTimeout(silence);
                connection.setReadTimeout(silence + SilenceGuard.BUFFER_MILLIS);
                guard = new SilenceGuard(connection::disconnect, silence);
                call.resolve(exchange.run(connection, guard));
            } catch (HttpException e) {
                call.reject("The server answered with " + e.status + ".", "HttpError", new JSObject().put("status", e.status));
            } catch (IOException | JSONException | RuntimeException e) {
                boolean silent = e instanceof SocketTimeoutException || (guard != null && guard.hasEnded());
                if (isStorageFull(e)) call.reject("The phone has no space left.", "QuotaExceededError");
                else if (e instanceof FileNotFoundException) call.reject("The file does not exist.", "NotFoundError");
                else if (silent) call.reject("No byte has moved for too long.", "TimeoutError");
                else call.reject("The connection has failed.", "NetworkError");
            } finally {
                if (guard != null) guard.close();
                if (connection != null) connection.disconnect();
            }
        });
    }

    private static boolean isStorageFull(Exception e) {
        return e.getCause() instanceof ErrnoException cause && cause.errno == OsConstants.ENOSPC;
    }

    private static final class HttpException extends IOException {

        final int status;

        HttpException(int status) {
            this.status = status;
        }
    }

    private static void requireSuccess(HttpURLConnection connection) throws IOException {
        int status = connection.getResponseCode();
        if (status < 200 || status > 299) throw new HttpException(status);
    }

    /** With its length told in advance the body goes out as it is read, whatever its size. */
    private static OutputStream post(HttpURLConnection connection, long length) throws IOException {
        connection.setDoOutput(true);
        connection.setFixedLengthStreamingMode(length);
        return connection.getOutputStream();
    }

    private static String head(PluginCall call, String boundary) throws JSONException {
        StringBuilder head = new StringBuilder();
        String part = "--" + boundary + "\r\nContent-Disposition: form-data; name=\"";
        JSArray fields = call.getArray("fields");
        for (int i = 0; i < fields.length(); i++) {
            head.append(part).append(fields.getJSONArray(i).getString(0)).append("\"\r\n\r\n");
            head.append(fields.getJSONArray(i).getString(1)).append("\r\n");
        }
        head.append(part).append(call.getString("fileKey")).append("\"; filename=\"").append(call.getString("fileName"));
        // The server gets the same declared kind for every file, photos and recordings alike.
        return head.append("\"\r\nContent-Type: multipart/form-data\r\n\r\n").toString();
    }

    private void copy(PluginCall call, SilenceGuard guard, InputStream from, OutputStream to, long total) throws IOException {
        byte[] buffer = new byte[16384];
        long moved = 0;
        long told = 0;
        for (int count = from.read(buffer); count >= 0; count = from.read(buffer)) {
            to.write(buffer, 0, count);
            guard.moved();
            moved += count;
            // The page needs no more than a hundred steps.
            if (moved - told < total / 100 && moved != total) continue;
            told = moved;
            JSObject event = new JSObject().put("id", call.getString("id")).put("moved", moved);
            notifyListeners("progress", event.put("total", Math.max(total, 0)));
        }
        // A line that breaks can look like the end of the file.
        if (total >= 0 && moved != total) throw new IOException();
    }

    private static String text(HttpURLConnection connection, SilenceGuard guard) throws IOException {
        InputStream answer = connection.getResponseCode() < 400 ? connection.getInputStream() : connection.getErrorStream();
        if (answer == null) return "";
        ByteArrayOutputStream text = new ByteArrayOutputStream();
        byte[] buffer = new byte[16384];
        for (int count = answer.read(buffer); count >= 0; count = answer.read(buffer)) {
            text.write(buffer, 0, count);
            guard.moved();
        }
        return new String(text.toByteArray(), StandardCharsets.UTF_8);
    }

    /** The web code has already refused names that lead out of the folder. */
    private File file(PluginCall call) {
        return new File(getContext().getFilesDir(), call.getString("path", ""));
    }
}
