using System.Reflection;
foreach (var t in typeof(Node).Assembly.GetTypes().Concat(typeof(Game.StartUp.Launcher).Assembly.GetTypes()).Where(t => !t.IsAbstract && (t.IsSubclassOf(typeof(Component)) || t.IsSubclassOf(typeof(DataAsset)) || t.IsDefined(typeof(StoredAttribute)))).OrderBy(t => t.FullName))
{
    if (t.ContainsGenericParameters) continue;
    var s = StoredType.Of(t);
    Console.WriteLine(t.FullName + ": " + string.Join(", ", s.Members.Select(m => m.Name + " " + m.Type.Name)));
}
return 0;
