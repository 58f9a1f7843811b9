package app.brellium

import com.facebook.react.modules.network.OkHttpClientProvider
import java.util.Locale
import java.util.concurrent.TimeUnit.SECONDS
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

/**
 * React Native waits without end, and whatever is asked for later waits behind a line that has died without a word.
 * Requests, pictures and live connections each get a client of their own, so that none waits for the others.
 */
fun replaceHttpClient() = OkHttpClientProvider.setOkHttpClientFactory {
  OkHttpClientProvider.createClientBuilder()
    .pingInterval(15, SECONDS)
    .connectTimeout(10, SECONDS)
    .readTimeout(60, SECONDS)
    .addInterceptor { chain ->
      val request = chain.request()
      // A request to delete has no body that could say so.
      val body = request.body ?: if (request.method == "DELETE") ByteArray(0).toRequestBody() else null
      val next = request.newBuilder().method(request.method, body?.let(::SentOnce))
      // Browsers and iPhones say it by themselves.
      chain.proceed(next.header("Accept-Language", Locale.getDefault().toLanguageTag()).build())
    }
    .build()
}
