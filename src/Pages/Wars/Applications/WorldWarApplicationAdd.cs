/*
 * Turns typed numbers into one of three kinds of request. Submit reads the fields that both war
 * requests share, then SelectButton decides: if off, it applies for a war and Conclude handles the
 * reply; if on, it also reads a time and a length and declares the war directly. TopUp is a
 * separate path with its own button and fields, for one city or the whole city table. Input that
 * doesn't parse shows the error and sends nothing.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>
/// A form for developers, who use it to test wars. Applies for a war, starts a war directly, or adds provisions and soldiers to cities.
/// </summary>
public sealed class WorldWarApplicationAdd : ApplicationForm
{
    public InputField Force1;
    public InputField Force2;
    public InputField City1;
    public InputField City2;
    public InputField Type;
    public InputField Path;
    public InputField Percent;
    public InputField TimeInput;
    public InputField LengthInput;
    public InputField CityId;
    public InputField ProvisionsValue;
    public InputField SoldiersValue;
    public Toggle SelectButton;
    public Toggle AllCitySelectButton;
    public Button AddButton;
    public Node TimeNode;
    public Node CityNode;

    protected override void OnWake()
    {
        // Connects the close and submit buttons; without this call, Submit would never run from
        // the form.
        base.OnWake();
        SelectButton.Changed.Set(isOn => TimeNode.Active = isOn);
        AllCitySelectButton.Changed.Set(isOn => CityNode.Active = !isOn);
        AddButton.Click.Set(TopUp);
    }

    protected override void Submit()
    {
        // Numbers returns null if a field fails, and null doesn't match the list pattern, so the
        // six names are bound only if all six integers were read. For example, 1, 2, 10, 20, 0, 3
        // gives force1 = 1 and path = 3, while an empty Path leads to the error. Percent is parsed
        // separately because it may have a fraction.
        if (Numbers(Force1, Force2, City1, City2, Type, Path) is not [var force1, var force2, var city1, var city2, var type, var path]
            || !float.TryParse(Percent.Value, CultureInfo.InvariantCulture, out var percent))
        {
            ShowError();
        }
        else if (!SelectButton.Value)
        {
            this.Ask(
                done => NetHelper.reqAddWorldWarApplication(force1, force2, city1, city2, type, path, percent, done),
                (AddWorldWarApplicationAck reply) => Conclude(reply.Result));
        }
        else if (Numbers(TimeInput, LengthInput) is [var time, var length])
        {
            this.Ask(done => NetHelper.reqAddWorldWarPrepare(force1, force2, city1, city2, type, path, time, length, percent, done), TellDeclared);
        }
        else
        {
            ShowError();
        }
    }

    private static IEnumerator<Wait> TopUpAll(int provisions, int soldiers)
    {
        MenuHelper.ShowWaiting();
        foreach (var city in WorldCityCityTable.Instance)
        {
            NetHelper.reqAddCityResource(city.ID, provisions, soldiers);
            // Yields after each city, so the requests are spread over the steps of the task
            // instead of going out in one burst.
            yield return default;
        }

        MenuHelper.HideWaiting();
    }

    private void TellDeclared()
    {
        Node.Active = false;
        MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_WORLDWARAPPLICATIONADD_DECLARD_SUCCESS"));
    }

    /// <summary>
    /// Both ways need the two amounts, so these are checked first. CityId is parsed only for a
    /// single city and may stay empty if all cities are selected.
    /// </summary>
    private void TopUp()
    {
        if (Numbers(ProvisionsValue, SoldiersValue) is not [var provisions, var soldiers])
            ShowError();
        else if (AllCitySelectButton.Value)
            MenuHelper.Confirm(Util._T("LOC_UI_WORLDWARAPPLICATIONADD_ADD_RES_ASK"), () => StartTask(TopUpAll(provisions, soldiers)));
        else if (Numbers(CityId) is [var city])
            NetHelper.reqAddCityResource(city, provisions, soldiers);
        else
            ShowError();
    }
}
