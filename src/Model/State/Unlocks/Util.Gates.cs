using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Checks what the player is allowed to do. If something isn't allowed, a hint explains why.</content>
public static partial class Util
{
    public static bool TryIsEnterFunc(FunctionType function) =>
        Player.FuncOpenData.GetFuncState(function) == FuncOpenState.OPENED;

    /// <summary>Returns whether the player has unlocked the feature. If not, a hint says what unlocks it.</summary>
    public static bool TryEnterFunc(FunctionType function)
    {
        if (TryIsEnterFunc(function))
            return true;
        if (WhatOpens(function) is { Length: > 0 } condition)
            Speech.OnHint.Raise(condition);
        return false;
    }

    /// <summary>Returns a text like "Opens at level 8". Empty for a feature that can't be unlocked.</summary>
    public static string WhatOpens(FunctionType function)
    {
        if (FunctionOpenFunctionTable.Instance.find(row => row.Type == function) is not { } row)
            return "";
        object condition = row.ConditionType == OpenConditionType.RANK ? sGetRankName((uint)row.ConditionNum) : row.ConditionNum;
        return Fill(row.LockTip, condition);
    }

    /// <summary>Returns whether the text contains a banned word. If so, also shows a hint.</summary>
    public static bool IsFilterShowChat(string text)
    {
        if (BadWordFilter.Instance.filter(text, '*', out _) == 0)
            return false;
        Speech.OnHint.Raise(_T("LOC_INOUT_CONTAINS_FIFLTER"));
        return true;
    }

    /// <summary>Returns whether the city is the capital of a main force, which nobody may attack. If so, also shows a hint.</summary>
    public static bool IsCapitalShowChat(LocalCityData city)
    {
        if (ForceForceTable.Instance.findById(city.Force) is not { CanChoose: true } force || force.Capital != city.BaseCityData?.ID)
            return false;
        Speech.OnHint.Raise(_T("LOC_UI_CHAT_TIPS_CAPITAL_NOT_OCCUPY"));
        return true;
    }
}
