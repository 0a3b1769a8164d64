/*
 * Checks which addresses Proxies sends through the proxy for a given text of exceptions. Find
 * builds the object and asks it; null means a direct connection.
 */
using System.Net;
using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class ProxyTests
{
    private static readonly Uri proxy = new("http://proxy.example:3128");

    [Theory]
    [InlineData("", "http://127.0.0.1:8080/config.json")]
    [InlineData("", "http://127.8.0.1/")]
    [InlineData("", "http://localhost:8080/")]
    [InlineData("", "http://[::1]:8080/")]
    [InlineData("*", "https://play.example.com/")]
    [InlineData("other.org, example.com", "https://play.example.com/")]
    [InlineData("other.org .example.com", "https://play.example.com/")]
    [InlineData("*.example.com", "https://PLAY.example.com/")]
    [InlineData("example.com:8443", "https://play.example.com:8443/")]
    [InlineData("192.168.0.7", "http://192.168.0.7/")]
    [InlineData("192.168.1.1/16", "http://192.168.0.7/")]
    [InlineData("10.0.0.1,192.168.0.7:81", "http://192.168.0.7:81/")]
    [InlineData("fd00::/8", "http://[fd12::1]/")]
    [InlineData("[fd12::1]:81", "http://[fd12::1]:81/")]
    public void This_machine_and_what_is_excepted_are_asked_directly(string exceptions, string address) => Assert.Null(Find(exceptions, address));

    [Theory]
    [InlineData("", "http://128.0.0.1/")]
    [InlineData("example.com", "https://myexample.com/")]
    [InlineData("example.com:8443", "https://example.com/")]
    [InlineData("192.168.0.0/24", "http://192.168.1.7/")]
    [InlineData("192.168.0.0/many", "http://192.168.0.7/")]
    [InlineData("fd00::/8", "http://[fe00::1]/")]
    [InlineData("10.0.0.0/8", "http://[a00::1]/")]
    public void Addresses_that_are_no_exception_are_requested_through_the_proxy(string exceptions, string address) => Assert.Equal(proxy, Find(exceptions, address));

    private static Uri? Find(string exceptions, string address) => new Proxies(new WebProxy(proxy), exceptions).GetProxy(new Uri(address));
}
