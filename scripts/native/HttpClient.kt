package app.brellium

import com.facebook.react.modules.network.OkHttpClientProvider
import java.util.Locale
import java.util.concurrent.TimeUnit.SECONDS
import okhttp3.Call
import okhttp3.Connection
import okhttp3.Dispatcher
import okhttp3.EventListener
import okhttp3.RequestBody
import okhttp3.RequestBody.Companion.toRequestBody
import okio.BufferedSink

/** OkHttp repeats other requests after a lost connection. The server may have them already: one press buys twice. */
private class SentOnce(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
  override fun isOneShot() = true
}

/** Pings wait behind all buffered data. If that was a whole photo, a slow connection would count as dead. */
private object ShortQueue : EventListener() {
  override fun connectionAcquired(call: Call, connection: Connection) {
    connection.socket().sendBufferSize = 64 * 1024
  }
}

/**
 * By default, React Native has no timeouts, so later requests wait forever for a connection that has silently died.
 * Requests, pictures and live connections each get their own client, so that they don't wait for each other.
 */
fun replaceHttpClient() = OkHttpClientProvider.setOkHttpClientFactory {
  OkHttpClientProvider.createClientBuilder()
    .pingInterval(15, SECONDS)
    .connectTimeout(10, SECONDS)
    .readTimeout(60, SECONDS)
    // If a connection dies during an upload, pings wait behind it. Only this timeout makes later requests use another.
    .writeTimeout(20, SECONDS)
    // Until then, earlier requests keep their places, and by default OkHttp has only five for each host.
    .dispatcher(Dispatcher().apply { maxRequestsPerHost = 32 })
    .eventListener(ShortQueue)
    .addInterceptor { chain ->
      val request = chain.request()
      // DELETE requests have no body to wrap.
      val body = request.body ?: if (request.method == "DELETE") ByteArray(0).toRequestBody() else null
      val next = request.newBuilder().method(request.method, body?.let(::SentOnce))
      // These two requests restore a lost live connection. With a short timeout, the next attempt soon uses a new
      // connection if this one is dead, too. An open WebSocket may be silent for longer.
      val isComingBack = request.url.encodedPath.endsWith("/negotiate") || request.header("Upgrade") == "websocket"
      val line = if (isComingBack) chain.withReadTimeout(5, SECONDS) else chain
      // Browsers and iOS send this header themselves.
      line.proceed(next.header("Accept-Language", Locale.getDefault().toLanguageTag()).build())
    }
    .build()
}
