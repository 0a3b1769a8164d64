using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>Tells whoever enters that no duel holds the siege up.</summary>
internal static class SiegeDuels
{
    [Answers(MessageId.ReqAllWorldWarVSBattleStatus)]
    private static WorldWarVSBattleStatusAck Show(BattleConnection client, ReqAllWorldWarVSBattleStatus request) => new() { IsEnd = true };
}
