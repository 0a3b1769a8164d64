using System.Globalization;
using System.Net;

namespace Hufu.Engine;

/// <summary>
/// Finds the way out of this machine: by the proxy that the system or <c>http_proxy</c> names, except to what <c>no_proxy</c> lists in
/// any of its usual forms. What lies on this machine itself is always asked directly.
/// </summary>
/// <param name="outside">The way to all that lies elsewhere.</param>
/// <param name="exceptions">What is asked directly, as <c>no_proxy</c> has it.</param>
public sealed class Proxies(IWebProxy outside, string exceptions) : IWebProxy
{
    private const string Everything = "*";

    private static readonly char[] separators = [',', ';', ' '];

    private readonly string[] exceptions = exceptions.Split(separators, StringSplitOptions.RemoveEmptyEntries);

    public static Proxies OfSystem { get; } =
        new(HttpClient.DefaultProxy, Environment.GetEnvironmentVariable("no_proxy") ?? Environment.GetEnvironmentVariable("NO_PROXY") ?? "");

    public ICredentials? Credentials
    {
        get => outside.Credentials;
        set => outside.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : outside.GetProxy(destination);

    public bool IsBypassed(Uri host) =>
        host.IsLoopback || Array.Exists(exceptions, exception => Covers(exception, host)) || outside.IsBypassed(host);

    /// <summary>An exception is a name with all that lies below it, an address or a range of addresses, and may name a port.</summary>
    private static bool Covers(string exception, Uri host)
    {
        if (exception == Everything)
            return true;
        var place = exception;
        if (EndOfPlace(exception) is var end && end < exception.Length)
        {
            if (exception[(end + 1)..] != host.Port.ToString(CultureInfo.InvariantCulture))
                return false;
            place = exception[..end];
        }

        return IPAddress.TryParse(host.DnsSafeHost, out var address)
            ? CoversAddress(place.Split('/'), address)
            : CoversName(place.TrimStart('*', '.'), host.IdnHost);
    }

    /// <summary>Where the colon before the port is. Addresses of the new kind have colons of their own, and brackets when a port follows.</summary>
    private static int EndOfPlace(string exception)
    {
        var last = exception.LastIndexOf(':');
        var isBeforePort = last > 0 && (exception[last - 1] == ']' || exception.IndexOf(':') == last);
        return isBeforePort ? last : exception.Length;
    }

    private static bool CoversName(string name, string host) =>
        host.Equals(name, StringComparison.OrdinalIgnoreCase) || host.EndsWith("." + name, StringComparison.OrdinalIgnoreCase);

    /// <param name="range">An address, and how many of its bits count if not all do.</param>
    /// <param name="address">Where a request goes.</param>
    private static bool CoversAddress(string[] range, IPAddress address)
    {
        if (!IPAddress.TryParse(range[0], out var first) || first.AddressFamily != address.AddressFamily)
            return false;
        var own = first.GetAddressBytes();
        var other = address.GetAddressBytes();
        var bits = own.Length * 8;
        if (range.Length > 1 && !int.TryParse(range[1], NumberStyles.None, CultureInfo.InvariantCulture, out bits))
            return false;
        for (var bit = 0; bit < bits && bit < own.Length * 8; bit++)
        {
            if (((own[bit / 8] ^ other[bit / 8]) & (0x80 >> (bit % 8))) != 0)
                return false;
        }

        return true;
    }
}
