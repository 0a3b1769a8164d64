using System.Globalization;
using System.Net;

namespace Hufu.Engine;

/// <summary>Selects the proxy for web requests. This machine and the hosts listed in <c>no_proxy</c> are contacted directly.</summary>
/// <param name="outside">The proxy settings for all other hosts.</param>
/// <param name="exceptions">The hosts that are contacted directly, in the format of <c>no_proxy</c>.</param>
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

    /// <summary>Returns whether an entry of <c>no_proxy</c> includes a host. Such a host is contacted directly, without a proxy.</summary>
    /// <param name="exception">The entry: a domain, an IP address or a range of addresses. A domain includes its subdomains. The entry can end with a
    /// port, and then only includes this port. The entry "*" includes all hosts.</param>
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

    /// <summary>
    /// Returns the index of the colon before the port, or the length of the text if there is no port. Colons inside an IPv6 address don't count.
    /// </summary>
    private static int EndOfPlace(string exception)
    {
        var last = exception.LastIndexOf(':');
        var isBeforePort = last > 0 && (exception[last - 1] == ']' || exception.IndexOf(':') == last);
        return isBeforePort ? last : exception.Length;
    }

    private static bool CoversName(string name, string host) =>
        host.Equals(name, StringComparison.OrdinalIgnoreCase) || host.EndsWith("." + name, StringComparison.OrdinalIgnoreCase);

    /// <summary>Returns whether an IP address belongs to a range of addresses.</summary>
    /// <param name="range">The range, split at the slash: "10.0.0.0" and "8" for <c>10.0.0.0/8</c>. A single address has no second part.</param>
    /// <param name="address">The IP address of the requested host.</param>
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
