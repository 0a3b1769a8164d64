/*
 * Tests the table rows that the server sends as JSON inside protobuf messages and that are stored
 * in the data folder. The test first writes files as an earlier run would have left them and
 * initializes from them. It then applies a push to the tables, saves it and reads the files back.
 * Machine.DataFolder points to a temporary folder meanwhile.
 */
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Design.Tests;

public sealed class ServerConfigDataTests : IDisposable
{
    private readonly string before = Machine.DataFolder;
    private readonly string folder = Directory.CreateTempSubdirectory("hufu-design-").FullName;

    public ServerConfigDataTests() => Machine.DataFolder = folder;

    public void Dispose()
    {
        Machine.DataFolder = before;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Table_rows_that_the_server_has_sent_are_found_and_kept_after_a_restart()
    {
        Write("ShopGoods", Item(ConfigType.ShopGoods, """{"id":7,"cfgs":[{"itemid":1},{"itemid":2}]}""", """{"id":8,"cfgs":[{"itemid":3}]}"""));
        // These bytes are no valid message. The damaged file must not keep the other kinds from
        // loading.
        Write("AwardGroup", [1, 2, 3]);
        List<NewActivityCfgData>? activities = null;
        var hasNone = false;
        ServerConfigData.Initialize();
        GameApp.StartCoroutine(ServerConfigData.ReadNewActivityData(found => activities = found, () => hasNone = true));
        // Initialization and reading run over several frames, so the results are checked after
        // these steps.
        for (var i = 0; i < 20; i++)
            Frame.Step(0.01);
        Assert.True(ServerConfigData.IsGetData && hasNone);
        // The groups 7 and 8 lie in one table, with items 1 and 2 from the first and 3 from the
        // second.
        Assert.Equal([1, 2, 3], Goods());

        // Mixes good rows with broken JSON, a group without items and an unknown type, none of
        // which may stop the rest.
        var push = new[]
        {
            Item(ConfigType.ShopGoods, """{"id":7,"cfgs":[{"itemid":4,"itemtype":1}]}""", "{broken", """{"id":8}"""),
            Item(ConfigType.AwardAward, """{"id":900,"gold":25,"items":[{"type":1,"id":5,"num":6},{"type":4294967295,"id":4294967295}]}"""),
            Item((ConfigType)99, "{}"),
        };
        foreach (var item in push)
            ServerConfigData.AddConfigData(item);
        ServerConfigData.ReadDataAndWrite(push);

        // The new group 7 replaces items 1 and 2 by 4, and group 8 comes without items, so its
        // item 3 is gone.
        Assert.Equal([4], Goods());
        var award = AwardAwardTable.Instance.findById(900)!;
        Assert.Equal((25f, 0f), (award.Gold(new AwardExpressionData()), award.Exp(new AwardExpressionData())));
        Assert.Equal((AwardItemType.ITEM, 5, 6), (award.Item1Type, award.Item1Id, award.Item1Num));
        // 4294967295 has the same 32 bits as -1, which is the id that comes out. The award has two
        // items, so the third id stays 0.
        Assert.Equal((AwardItemType.HERO, -1, 0), (award.Item2Type, award.Item2Id, award.Item3Id));
        // The file leaves out the broken text but keeps group 8, although it has no items.
        Assert.Equal(["""{"id":7,"cfgs":[{"itemid":4,"itemtype":1}]}""", """{"id":8}"""], Read("ShopGoods").Protojson);
        Assert.Equal(ConfigType.AwardAward, Read("AwardAward").Cfgtype);

        ServerConfigData.SaveNewActivityData([new NewActivityCfgData { Id = 3, Name = "feast" }]);
        // Saving an empty list must not erase the stored activities: "feast" is still found
        // afterwards.
        ServerConfigData.SaveNewActivityData([]);
        GameApp.StartCoroutine(ServerConfigData.ReadNewActivityData(found => activities = found, () => { }));
        // No frame is stepped after the read starts, so the callback has to run within
        // StartCoroutine.
        Assert.Equal("feast", Assert.Single(activities!).Name);
    }

    private static IEnumerable<int> Goods() => ServerTable<ShopGoodsData>.Instance.filter(_ => true).Select(row => row.ItemID);

    private static ConfigConfigItem Item(ConfigType type, params string[] texts) => new() { Cfgtype = type, Protojson = { texts } };

    private void Write(string kind, ConfigConfigItem item) => Write(kind, item.ToByteArray());

    private void Write(string kind, byte[] content)
    {
        // Each kind has a folder of its own, and the file in it bears the same name.
        Directory.CreateDirectory(Path.Combine(folder, "Resources", kind));
        File.WriteAllBytes(PathOf(kind), content);
    }

    private ConfigConfigItem Read(string kind) => ConfigConfigItem.Parser.ParseFrom(File.ReadAllBytes(PathOf(kind)));

    private string PathOf(string kind) => Path.Combine(folder, "Resources", kind, kind);
}
