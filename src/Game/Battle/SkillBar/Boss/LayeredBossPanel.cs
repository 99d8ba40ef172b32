using static BattleDef;

/// <summary>The bar fills layer by layer; only damage to the boss counts. The last layer's limit holds for all that follow.</summary>
public abstract class LayeredBossPanel : RecordBossPanel
{
    private LumoText? LayerTxt;
    private string firstLayer = "";
    private long[] limitArr = [];
    private long layerNum = 1;

    /// <summary>The damage of the layers behind.</summary>
    private long totalDmgPre;

    protected abstract long[] ReadLimits(Fighter boss);

    protected override void OnCreate()
    {
        ChooseBoss();
        SpawnSkillIcons();
        BindParts();
        InitCard();
        Hear();
    }

    protected override void BindParts()
    {
        base.BindParts();
        LayerTxt = Transform.Part<LumoText>("DmgBar/TxtLayer");
        if (LayerTxt != null) firstLayer = LayerTxt.Text;
    }

    protected override void Forget()
    {
        base.Forget();
        (layerNum, totalDmgPre) = (1, 0);
        LayerTxt.Write(firstLayer);
    }

    protected override void InitCard()
    {
        CurTotalDmgOut = 0;
        if (BindSceneObject is { } boss) limitArr = ReadLimits(boss);
        base.InitCard();
        totalLimitDmg = LimitOf(layerNum);
        SetBars(Share(totalDmg, totalLimitDmg));
    }

    protected override void Count(long damage, Fighter credited, Fighter? target)
    {
        if (credited.TeamType == ETeamType.Attacker) Record(damage);
        if (target is null || target.Uid != BindSceneObject?.Uid) return;
        Add(damage);
        if (totalLimitDmg > 0 && totalDmg > totalDmgPre + totalLimitDmg) OpenLayers();
        ShowDamage(totalDmg.ToString(), Share(totalDmg - totalDmgPre, totalLimitDmg));
    }

    private void OpenLayers()
    {
        while (totalDmg > totalDmgPre + totalLimitDmg)
        {
            // From the last limit on all layers are alike, and a great blow may open thousands.
            var opened = layerNum < limitArr.Length ? 1 : (totalDmg - totalDmgPre - 1) / totalLimitDmg;
            totalDmgPre += opened * totalLimitDmg;
            layerNum += opened;
            totalLimitDmg = LimitOf(layerNum);
        }
        LayerTxt.Write("X" + layerNum);
        EmptyFollower();
    }

    private long LimitOf(long layer) => limitArr.Length > 0 ? Math.Max(limitArr[Math.Min(layer, limitArr.Length) - 1], 1) : 0;
}
