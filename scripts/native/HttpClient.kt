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

/** OkHttp sends anything else again when a line breaks, though the server may have it already: one press buys twice. */
private class SentOnce(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
  override fun isOneShot() = true
}

/** A ping waits behind all that the phone holds ready to send. With a whole photo there, a weak line would count as dead. */
private object ShortQueue : EventListener() {
  override fun connectionAcquired(call: Call, connection: Connection) {
    connection.socket().sendBufferSize = 64 * 1024
  }
}

/**
 * React Native waits without end, and whatever is asked for later waits behind a line that has died without a word.
 * Requests, pictures and live connections each get a client of their own, so that none waits for the others.
 */
fun replaceHttpClient() = OkHttpClientProvider.setOkHttpClientFactory {
  OkHttpClientProvider.createClientBuilder()
    .pingInterval(15, SECONDS)
    .connectTimeout(10, SECONDS)
    .readTimeout(60, SECONDS)
    // Where a line dies under a photo, pings wait behind it: only this makes later requests take another line.
    .writeTimeout(20, SECONDS)
    // What was asked for before that keeps its place, and by itself OkHttp has only five for a server.
    .dispatcher(Dispatcher().apply { maxRequestsPerHost = 32 })
    .eventListener(ShortQueue)
    .addInterceptor { chain ->
      val request = chain.request()
      // A request to delete has no body that could say so.
      val body = request.body ?: if (request.method == "DELETE") ByteArray(0).toRequestBody() else null
      val next = request.newBuilder().method(request.method, body?.let(::SentOnce))
      // A live connection that was lost comes back with these two, and the line may be dead for them, too: only a time
      // limit of their own makes the next attempt take a new one. Once it stands, the line may be silent between messages.
      val isComingBack = request.url.encodedPath.endsWith("/negotiate") || request.header("Upgrade") == "websocket"
      val line = if (isComingBack) chain.withReadTimeout(5, SECONDS) else chain
      // Browsers and iPhones say it by themselves.
      line.proceed(next.header("Accept-Language", Locale.getDefault().toLanguageTag()).build())
    }
    .build()
}
