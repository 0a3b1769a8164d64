using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>What the player may not do yet, or not here, and the notice that tells him why.</content>
public static partial class Util
{
    public static bool TryIsEnterFunc(FunctionType function) =>
        Player.FuncOpenData.GetFuncState(function) == FuncOpenState.OPENED;

    /// <summary>Whether the feature is open; if not, the player is told what opens it.</summary>
    public static bool TryEnterFunc(FunctionType function)
    {
        if (TryIsEnterFunc(function))
            return true;
        if (WhatOpens(function) is { Length: > 0 } condition)
            Speech.OnHint.Raise(condition);
        return false;
    }

    /// <summary>Like "Opens at level 8"; empty for a feature that never opens.</summary>
    public static string WhatOpens(FunctionType function)
    {
        if (FunctionOpenFunctionTable.Instance.find(row => row.Type == function) is not { } row)
            return "";
        object condition = row.ConditionType == OpenConditionType.RANK ? sGetRankName((uint)row.ConditionNum) : row.ConditionNum;
        return Fill(row.LockTip, condition);
    }

    /// <summary>Whether the text holds a banned word; the player is told.</summary>
    public static bool IsFilterShowChat(string text)
    {
        if (BadWordFilter.Instance.filter(text, '*', out _) == 0)
            return false;
        Speech.OnHint.Raise(_T("LOC_INOUT_CONTAINS_FIFLTER"));
        return true;
    }

    /// <summary>Whether the city is the seat of a great force, which nobody may attack; the player is told.</summary>
    public static bool IsCapitalShowChat(LocalCityData city)
    {
        if (ForceForceTable.Instance.findById(city.Force) is not { CanChoose: true } force || force.Capital != city.BaseCityData?.ID)
            return false;
        Speech.OnHint.Raise(_T("LOC_UI_CHAT_TIPS_CAPITAL_NOT_OCCUPY"));
        return true;
    }
}
