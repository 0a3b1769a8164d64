/*
 * Serves a fixed set of notices in English and Chinese. List gives clients the headings with a
 * link for each. The number at the end of a link is the notice's position in the array, and Read
 * uses it to return the text.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Hufu.LocalServer.Web;

/// <summary>The news that clients show to players.</summary>
internal static class News
{
    /// <summary>
    /// The order matters: a notice's position is its number in the links, so moving an entry makes
    /// links already handed out open another text.
    /// </summary>
    private static readonly (string English, string Chinese, string EnglishText, string ChineseText)[] notices =
    [
        ("Welcome", "欢迎",
            "This realm lives on your own machine. All that you do is saved at once, and its days go on while you are away. The servers are gates into this one realm: behind each of them you can lead a ruler of your own. The other rulers are led by the machine, and nothing costs real money.\n\nTake your time, try everything, and may your banners fly.",
            "这片天地就在您自己的电脑上：一举一动随时存档，您不在时岁月照常流转。各个服务器是通往同一片天地的几道门，每道门里您都可另立一位君主。其他君主由电脑扮演，游戏里也没有要花真钱的地方。\n\n不必着急，尽可一试身手。愿您旗开得胜！"),
        ("First steps", "新手指引",
            "Raise your headquarters first: no other building can outgrow it.\nSend a troop out early, for roads are long.\nRead your letters. Some of them hold gifts.\nTwo gift codes wait under Events: TIGERTALLY and PEACHGARDEN.",
            "先升级大营，其他建筑的等级不能超过它。\n行军费时，部队宜早些出发。\n记得看信：有的信里附有礼物。\n活动中可兑换两个礼包码：TIGERTALLY 和 PEACHGARDEN。"),
    ];

    public static JsonObject List(string address, Language language) => new()
    {
        ["NoticeInfos"] = new JsonArray([.. notices.Select((notice, index) => new JsonObject
        {
            ["Type"] = language == Language.Chinese ? notice.Chinese : notice.English,
            ["Title"] = language == Language.Chinese ? notice.Chinese : notice.English,
            ["Url"] = string.Create(CultureInfo.InvariantCulture, $"{address}/news/{index}"),
        })]),
    };

    public static WebResponse Read(string number, Language language)
    {
        // NumberStyles.None admits only digits, so the index can't be negative and just the upper
        // end needs a check. With two notices, 0 and 1 are found, while 2, -1 and a number too
        // large for an int give 404.
        if (!int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var index) || index >= notices.Length)
            return WebResponse.Fail(404);
        return WebResponse.Text(language == Language.Chinese ? notices[index].ChineseText : notices[index].EnglishText);
    }
}
