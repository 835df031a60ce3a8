package requests

import com.facebook.react.modules.network.OkHttpClientProvider
import java.io.IOException
import java.net.SocketTimeoutException
import okhttp3.Connection
import okhttp3.Interceptor
import okhttp3.Protocol
import okhttp3.RequestBody
import okhttp3.Response
import okio.BufferedSink

/**
 * When a line breaks before the answer, OkHttp sends the same request again by itself. The server cannot tell that from a
 * second order, and the app would never hear of it. So a body that may have arrived is not sent again: the app is told
 * that no answer came, and finds out what became of the save.
 */
fun sendOnce() =
  OkHttpClientProvider.setOkHttpClientFactory {
    OkHttpClientProvider.createClientBuilder()
      .addInterceptor { chain ->
        val request = chain.request()
        chain.proceed(request.newBuilder().method(request.method, request.body?.let(::Order)).build())
      }
      .addNetworkInterceptor { chain ->
        val order = chain.request().body as? Order
        order?.sendThrough(chain) ?: chain.proceed(chain.request())
      }
      .build()
  }

/** What a save carries. It may be sent again as long as it cannot have arrived. */
private class Order(private val body: RequestBody) : RequestBody() {
  private var mayHaveArrived = false

  /** Called again with another line after a dead one, and after a redirect. */
  fun sendThrough(chain: Interceptor.Chain): Response {
    val line = chain.connection()!!
    mayHaveArrived = line.isOpen()
    // OkHttp then fails to write on it, and takes another.
    if (!mayHaveArrived) line.socket().close()
    val answer = chain.proceed(chain.request())
    if (answer.isRedirect) mayHaveArrived = false
    return answer
  }

  override fun isOneShot() = mayHaveArrived

  override fun writeTo(sink: BufferedSink) {
    // A dead line has to fail here: a file can be read only once.
    if (!mayHaveArrived) sink.flush()
    body.writeTo(sink)
  }

  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()
}

/** Many servers hang up on a line that has rested for 5 seconds. OkHttp looks only after 10. */
private fun Connection.isOpen(): Boolean {
  // The end of an HTTP/2 line is noticed as it comes.
  if (protocol() != Protocol.HTTP_1_1) return true
  val socket = socket()
  val timeout = socket.soTimeout
  return try {
    socket.soTimeout = 1
    // Before it is asked, a server says nothing but that it hangs up.
    socket.getInputStream().read()
    false
  } catch (_: SocketTimeoutException) {
    socket.soTimeout = timeout
    true
  } catch (_: IOException) {
    false
  }
}
