namespace TamselCore;

/// <summary>Sees every cell of an imported text table and may replace it.</summary>
public delegate void ConfigDataCallBack(long id, string fieldName, ref string cellData);
