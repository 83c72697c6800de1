# A web server that is away at the start: the channel's own tiers come with the server list.
web payItems.xml fail
web payItems.xml <items><item itemId="a" salePrice="19.9"/></items>
start
enter
buy a
until PracticeStore
wait 2
asked pay_qh.card amount=1990 itemId=a
