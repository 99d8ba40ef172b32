/// <summary>
/// Gives access to the one CommonModel instance that SingleManager hands out.
/// </summary>
public class CommonModel : ModelBase
{
    public static CommonModel Inst => SingleManager.Instance.GetInstance<CommonModel>()!;
}
