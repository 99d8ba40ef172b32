local shop = app.Workshop()
for i = 1, 300000 do
  pcall(shop.Int, shop, "wrong")
  if i % 10 == 0 then pcall(shop.Fail, shop, "again") end
end
check("everything still works", shop:Add(1, 2), 3.0)
