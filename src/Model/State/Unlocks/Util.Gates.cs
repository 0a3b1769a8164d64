using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Checks whether the player may do something. If not, most of these methods show a hint with the reason.</content>
public static partial class Util
{
    public static bool TryIsEnterFunc(FunctionType function) =>
        Player.FuncOpenData.GetFuncState(function) == FuncOpenState.OPENED;

    /// <summary>Returns whether the player has unlocked a feature. If not, shows a hint that says how to unlock it.</summary>
    public static bool TryEnterFunc(FunctionType function)
    {
        if (TryIsEnterFunc(function))
            return true;
        if (WhatOpens(function) is { Length: > 0 } condition)
            Speech.OnHint.Raise(condition);
        return false;
    }

    /// <summary>Returns a text that says how to unlock a feature, like "Opens at level 8". Empty if the feature can't be unlocked.</summary>
    public static string WhatOpens(FunctionType function)
    {
        if (FunctionOpenFunctionTable.Instance.find(row => row.Type == function) is not { } row)
            return "";
        object condition = row.ConditionType == OpenConditionType.RANK ? sGetRankName((uint)row.ConditionNum) : row.ConditionNum;
        return Fill(row.LockTip, condition);
    }

    /// <summary>Returns whether a text contains a banned word. If it does, shows a hint.</summary>
    public static bool IsFilterShowChat(string text)
    {
        if (BadWordFilter.Instance.filter(text, '*', out _) == 0)
            return false;
        Speech.OnHint.Raise(_T("LOC_INOUT_CONTAINS_FIFLTER"));
        return true;
    }

    /// <summary>
    /// Returns whether a city is the capital of one of the countries that players can choose. If so, also shows a hint that nobody may attack this
    /// city.
    /// </summary>
    public static bool IsCapitalShowChat(LocalCityData city)
    {
        if (ForceForceTable.Instance.findById(city.Force) is not { CanChoose: true } force || force.Capital != city.BaseCityData?.ID)
            return false;
        Speech.OnHint.Raise(_T("LOC_UI_CHAT_TIPS_CAPITAL_NOT_OCCUPY"));
        return true;
    }
}
