package requests

import com.facebook.react.modules.network.OkHttpClientProvider
import okhttp3.RequestBody
import okio.BufferedSink

/**
 * When a line breaks before the answer, OkHttp sends the same request again by itself. The server cannot tell that from a
 * second order, and the app would never hear of it. What a body can be written for only once goes out once: the app is
 * told that no answer came, and finds out what became of the save.
 */
fun sendOnce() =
  OkHttpClientProvider.setOkHttpClientFactory {
    OkHttpClientProvider.createClientBuilder()
      .addInterceptor { chain ->
        val request = chain.request()
        chain.proceed(request.newBuilder().method(request.method, request.body?.let(::OneShotBody)).build())
      }
      .build()
  }

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)

  override fun isOneShot() = true
}
