namespace Hufu.Battle;

/// <content>The buffs on the legion. Their lasting effects take turns on the hero.</content>
public abstract partial class LegionControllerBase
{
    private readonly List<HeroSkillBuff> buffs = new(16);
    private readonly List<HeroSkillBuff> walkedBuffs = new(16);
    private HeroSkillBuff? shownBuff;
    private float shownSeconds;
    private int buffStatusFlag;

    /// <summary>The lasting effect whose turn it is; else empty.</summary>
    public string ShownBuffEffect => shownBuff?.Data.EffectName ?? "";

    public int GetBuffCount() => buffs.Count;

    public int GetBuffId(int index) => buffs[index].Data.ID;

    public string GetBuffIcon(int index) => buffs[index].Data.Icon;

    /// <summary>Below 0 for one that stays.</summary>
    public float GetBuffRemainingTime(int index) => buffs[index].RemainingTime;

    public bool CheckBuffStatus(LegionBuffStatus status) => (buffStatusFlag & 1 << (int)status) != 0;

    /// <summary>The sum of the numbers that its buffs carry under a tag.</summary>
    internal float GetBuffDataValue(int tag)
    {
        var sum = 0f;
        foreach (var buff in buffs)
            sum += buff is SkillBuffData data && buff.Data.DataTag == tag ? data.Value : 0;
        return sum;
    }

    /// <summary>Takes a copy of the buff, in the place of one of its class.</summary>
    internal void AddBuff(HeroSkillBuff template)
    {
        if (!IsAlive)
            return;
        for (var i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].BuffClass == template.BuffClass)
                EndBuff(i);
        }

        var buff = template.Clone();
        buffs.Add(buff);
        buffStatusFlag |= buff.StatusFlags;
        buff.Begin(this);
        Fight.Skills.Triggers.TriggerBuffAdd(this, template.EffectClass);
    }

    internal void RemoveBuffByEffectClass(int effectClass)
    {
        var count = buffs.Count;
        for (var i = buffs.Count - 1; i >= 0; i--)
        {
            if (buffs[i].EffectClass == effectClass)
                EndBuff(i);
        }

        if (buffs.Count < count)
            Fight.Skills.Triggers.TriggerBuffRemove(this, effectClass);
    }

    private void ClearBuffs()
    {
        while (buffs.Count > 0)
            EndBuff(0);
    }

    private void UpdateBuff()
    {
        if (buffs.Count == 0)
            return;
        walkedBuffs.Clear();
        walkedBuffs.AddRange(buffs);
        foreach (var buff in walkedBuffs)
        {
            // A tick can kill the hero, which ends all buffs.
            if (IsAlive && buff.Update(this) && buffs.IndexOf(buff) is >= 0 and var index)
                EndBuff(index);
        }

        shownSeconds += Fight.StepSeconds;
        if (shownBuff == null || shownSeconds >= GameBattleConfig.LEGION_BUFF_EFFECT_LOOP_TIME)
            ShowNextBuffEffect(shownBuff == null ? 0 : buffs.IndexOf(shownBuff) + 1);
    }

    private void EndBuff(int index)
    {
        var buff = buffs[index];
        buffs.RemoveAt(index);
        buffStatusFlag = 0;
        foreach (var other in buffs)
            buffStatusFlag |= other.StatusFlags;
        if (buff == shownBuff)
            ShowNextBuffEffect(index);
        buff.End(this);
    }

    private void ShowNextBuffEffect(int first)
    {
        shownBuff = null;
        shownSeconds = 0;
        for (var i = 0; i < buffs.Count && shownBuff == null; i++)
        {
            if (buffs[(first + i) % buffs.Count] is { IsAppearing: false, Data.EffectName: not "" } buff)
                shownBuff = buff;
        }
    }
}
