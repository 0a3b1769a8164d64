/*
 * Runs the servers in a process of their own, so that they can be killed without any chance to
 * close their file. Each round logs in, compares the saved purchases with those confirmed so far,
 * settles an open receipt, and buys until the next kill cuts the connection. The fields `proof`
 * and `confirmed` carry the buyer's knowledge from one process to the next.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.LocalServer;
using NetMsg;
using Onlineproto;

namespace Hufu.Server.Tests;

/// <summary>Kills the servers' process, also again and again while a player buys gold as fast as possible.</summary>
public sealed class KillTests : FileTest
{
    /// <summary>
    /// The rounds count from 0 to 8, so the last one checks what the eighth kill left behind.
    /// </summary>
    private const int Kills = 8;

    /// <summary>
    /// The receipt of a purchase whose verdict hasn't arrived, or null if no purchase is open.
    /// </summary>
    private string? proof;
    /// <summary>
    /// Counts the verdicts received. A receipt refused as already finished counts too, because its
    /// purchase was saved.
    /// </summary>
    private int confirmed;

    [Fact]
    public async Task After_the_servers_were_killed_each_confirmed_purchase_is_there_exactly_once()
    {
        var goods = new Tables.TableSet(new Tables.FolderTableSource(TestWorld.Tables)).Get<Tables.ShopRechargeTable>().find(row => row.GoalNumber > 0)!;
        var chance = new Random();
        uint? firstGold = null;
        for (var kill = 0; kill <= Kills; kill++)
        {
            using var servers = StartProcess();
            try
            {
                var (game, start) = WayIn.Enter(await LoginAddress(servers), SampleNames.Ruler);
                using var _ = game;
                firstGold ??= start.PlayerData.Gold;
                var score = start.Attrs.Attr.SingleOrDefault(attribute => attribute.Key == USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL)?.Value ?? 0;
                // Derives the number of saved purchases from the recharge total. With a PriceScore
                // of 6, a total of 1800 means 1800 / 600 = 3 purchases.
                var kept = (int)score / (goods.PriceScore * 100);
                // After 3 confirmed purchases there must be 3, or possibly 4 if a receipt was
                // still open at the kill.
                Assert.InRange(kept, confirmed, confirmed + (proof == null ? 0 : 1));
                Assert.Equal(firstGold + kept * goods.GoalNumber, start.PlayerData.Gold);
                // If the servers were killed before they confirmed a purchase, send its receipt again. The servers must refuse the receipt if they
                // had already saved the purchase. Otherwise they must accept it.
                if (proof != null)
                    Assert.Equal(kept > confirmed ? ErrorCode.HasBeenFinished : ErrorCode.NoError, Prove(game));

                Buy(game, goods.ItemID);
                // The kill comes 0 to 59 milliseconds later from another thread, because
                // BuyUntilCut blocks this one.
                var killing = Task.Delay(chance.Next(60), TestContext.Current.CancellationToken).ContinueWith(_ => servers.Kill(), TaskScheduler.Default);
                BuyUntilCut(game, goods.ItemID);
                await killing;
            }
            finally
            {
                // Ends the process also when a check failed before the planned kill. The wait
                // keeps the next round from starting beside it.
                servers.Kill();
                await servers.WaitForExitAsync(TestContext.Current.CancellationToken);
            }
        }
        Assert.Empty(Directory.GetFiles(folder, "*damaged*"));
    }

    [Fact]
    public async Task A_second_program_is_kept_out_of_a_realm_whose_last_program_was_killed()
    {
        using (var killed = StartProcess())
        {
            await LoginAddress(killed);
            killed.Kill();
            await killed.WaitForExitAsync(TestContext.Current.CancellationToken);
        }

        // SQLite removes its journal when the last connection closes properly. That it is still
        // there shows that the program was really cut off.
        Assert.True(File.Exists(RealmPath + "-wal"));
        using var test = Start();
        Assert.True(IsSecondProgramKeptOut());
    }

    private static async Task<string> LoginAddress(Process servers)
    {
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        // The process prints a web address as its first line. The JSON found there names the
        // address for logins.
        return (string)JsonNode.Parse(await web.GetStringAsync(await servers.StandardOutput.ReadLineAsync()))!["LoginAddress"]!;
    }

    private void BuyUntilCut(RawClient game, int goods)
    {
        try
        {
            while (true)
                Buy(game, goods);
        }
        catch (Exception fault) when (fault is IOException or SocketException)
        {
            // Expected: the servers have been killed.
        }
    }

    private void Buy(RawClient game, int goods)
    {
        var order = game.Ask<SCPayOrderIdAck>(MessageId.CSPayOrderIdReq, new CSPayOrderIdReq { GoodsId = (uint)goods }).OrderId.ToString();
        var sign = game.Ask<SCPaySignAck>(MessageId.CSPaySignReq, new CSPaySignReq { SignStr = order }).Sign;
        // The receipt is stored before it is sent. If the kill comes in between, the next round
        // can still send it.
        proof = JsonSerializer.Serialize(new { order_id = order, sign });
        Assert.Equal(ErrorCode.NoError, Prove(game));
    }

    private ErrorCode Prove(RawClient game)
    {
        game.Send(MessageId.CSPayOrderFinishReq, new CSPayOrderFinishReq { QueryJsonStr = proof });
        var verdict = game.Receive();
        while (verdict.Type != MessageId.SCPayOrderFinishNtf)
            verdict = game.Receive();
        // Reached only after the verdict. If the connection breaks earlier, Receive throws, and
        // the receipt stays open and uncounted.
        proof = null;
        confirmed++;
        return (ErrorCode)SCPayOrderFinishNtf.Parser.ParseFrom(verdict.Body).Errcode;
    }
}
